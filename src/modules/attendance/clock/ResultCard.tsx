import { IconButton } from '#/ui/buttons/IconButton';
import { TextButton } from '#/ui/buttons/TextButton';
import { CloseIcon, ForwardIcon, MapIcon, TickIcon } from '#/ui/icons';
import type { ClockResult } from './ClockDay';
import { MoonIcon, SunIcon } from './icons';

export const isStartOfWork = ({ name }: ClockResult) => name === '上班打卡';

interface ResultCardProps {
  result: ClockResult;
  onClose(): unknown;
  onStatistics(): unknown;
}

/** Stands in place of the button after the server has accepted a clock-in. */
export function ResultCard({ result, onClose, onStatistics }: ResultCardProps) {
  const isStart = isStartOfWork(result);
  const Picture = result.isField ? MapIcon : isStart ? SunIcon : MoonIcon;
  const colours = result.isField
    ? 'bg-success/12 text-success ring-success/5'
    : isStart
      ? 'bg-warning/12 text-warning ring-warning/5'
      : 'bg-brand/12 text-brand ring-brand/5';
  return (
    <div className="relative flex flex-1 flex-col items-center justify-center py-24 transition duration-300 starting:opacity-0 motion-safe:starting:scale-90">
      <IconButton label="关闭" className="absolute -top-8 -right-8 text-faint" onClick={onClose}>
        <CloseIcon />
      </IconButton>
      <div className={`relative grid size-112 place-items-center rounded-full ring-12 ${colours}`}>
        <Picture className="size-60" />
        <TickIcon className="absolute -right-2 -bottom-2 size-36 rounded-full border-3 border-card bg-success text-white" />
      </div>
      <div role="alert" className="mt-28 text-center">
        <h2 className="text-[22px] font-medium">{result.name}成功</h2>
        <p className="mt-4 text-15 text-soft tabular-nums">打卡时间 {result.time}</p>
      </div>
      <p className="mt-20 mb-8 text-13 text-faint">
        {isStart ? '新的一天继续加油哦！' : '今天辛苦了，好好休息吧！'}
      </p>
      <TextButton onClick={onStatistics}>
        查看打卡结果
        <ForwardIcon className="size-14" />
      </TextButton>
    </div>
  );
}
