import { useEffect, useId, useLayoutEffect, useRef, useSyncExternalStore } from 'react';
import { flushSync } from 'react-dom';
import { useStore } from '#/core/Store';
import { usePage } from '#/stack';
import { type SendOptions, type Upload, Uploads } from './Uploads';

const pages = new WeakMap<object, Uploads>();

/**
 * The files that the fields of this page are uploading. `formPage` checks them by itself. Other pages check before they send:
 *
 *     const uploads = useUploads();
 *     if (uploads.problem) return toast(uploads.problem);
 */
export function useUploads(): Uploads {
  const page = usePage();
  const uploads = pages.get(page) ?? new Uploads();
  pages.set(page, uploads);
  return uploads;
}

/** Whether any upload is running or has failed. The component is not drawn again for progress. */
export const useHasUploads = (uploads: Uploads) =>
  useSyncExternalStore(uploads.watch, () => uploads.state.all.length > 0);

interface FileField<Value, Stored> {
  what: Upload['what'];
  value: Value;
  onChange(value: Value): void;
  send(file: File, options: SendOptions): Promise<Stored>;
  /** Returns the value with the uploaded file added. */
  add(value: Value, stored: Stored, file: File): Value;
}

/** For a field whose value is made of uploaded files. */
export function useFileField<Value, Stored>(field: FileField<Value, Stored>) {
  const uploads = useUploads();
  const id = useId();
  const latest = useRef(field);
  useLayoutEffect(() => {
    latest.current = field;
  });
  useEffect(() => () => uploads.drop(upload => upload.field === id), [uploads, id]);

  return {
    /** Files whose upload is running or has failed. */
    waiting: useStore(uploads).all.filter(upload => upload.field === id),
    drop: (id: number) => uploads.drop(upload => upload.id === id),
    upload: (file: File) =>
      uploads.start({ field: id, what: field.what }, file, async options => {
        const stored = await latest.current.send(file, options);
        if (options.signal.aborted) return;
        const { value, onChange, add } = latest.current;
        // Draw at once. Otherwise a second upload that ends now would see the old value and replace this file.
        flushSync(() => onChange(add(value, stored, file)));
      }),
  };
}
