import type { ComponentType } from 'react';
import { ClockIcon, CustomerIcon, WarehouseIcon } from '#/ui/icons';
import { ApprovalIcon, FactoryIcon } from './icons';

interface Banner {
  title: string;
  words: string;
  colours: string;
  Icon: ComponentType<{ className?: string }>;
}

const banners: readonly Banner[] = [
  {
    title: '准时，从容',
    words: '上下班、外勤，几秒打好卡',
    colours: 'from-[#3457c5] to-[#4977fc]',
    Icon: ClockIcon,
  },
  {
    title: '事事有回音',
    words: '待办不遗漏，随手可处理',
    colours: 'from-[#4c45b8] to-[#8577ef]',
    Icon: ApprovalIcon,
  },
  {
    title: '客户放在心上',
    words: '跟进与拜访，都有记录',
    colours: 'from-[#8f4a05] to-[#d9791b]',
    Icon: CustomerIcon,
  },
  {
    title: '数量清清楚楚',
    words: '入库、出库，一扫即知',
    colours: 'from-[#136650] to-[#22a07c]',
    Icon: WarehouseIcon,
  },
  {
    title: '进度看得见',
    words: '工单与报工，实时掌握',
    colours: 'from-[#0f6080] to-[#1c8fb8]',
    Icon: FactoryIcon,
  },
];

/** What the platform is good for, in five pictures. */
export const bannerPictures = banners.map(({ title, words, colours, Icon }) => (
  <div
    key={title}
    className={`relative h-120 overflow-hidden bg-linear-to-br px-22 pt-30 text-[#fff] ${colours}`}
  >
    <h2 className="text-[20px] font-medium">{title}</h2>
    <p className="mt-4 text-13">{words}</p>
    <Icon className="-right-6 -bottom-22 absolute size-140 opacity-25" />
  </div>
));
