import { useState } from 'react';
import { type Page, usePage } from '../stack';
import { ClearIcon } from './icons';

const PictureViewer: Page<{ urls: readonly string[]; start: number }> = ({ urls, start }) => {
  const { back } = usePage();
  const [current] = useState(Math.max(0, Math.min(start, urls.length - 1)));
  return (
    <div className="grid h-full place-items-center bg-black text-white">
      <button aria-label="关闭" className="absolute top-0 left-0 p-12" onClick={back}>
        <ClearIcon className="size-24" />
      </button>
      <img src={urls[current]} alt="" className="max-h-full max-w-full object-contain" />
    </div>
  );
};

export default PictureViewer;
