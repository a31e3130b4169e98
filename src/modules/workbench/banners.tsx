import type { ComponentType } from 'react';
import { ApprovalIcon, ClockIcon, CustomerIcon, FactoryIcon, WarehouseIcon } from './icons';

interface Banner {
  title: string;
  words: string;
  colours: string;
  Icon: ComponentType<{ className?: string }>;
}

const banners: readonly Banner[] = [
  {
    title: '考勤打卡',
    words: '上下班、外勤，几秒完成',
    colours: 'from-[#4977fc] to-[#49bbfc]',
    Icon: ClockIcon,
  },
  {
    title: '流程审批',
    words: '待办不遗漏，随手就处理',
    colours: 'from-[#6c63e8] to-[#a08bf8]',
    Icon: ApprovalIcon,
  },
  {
    title: '客户管理',
    words: '跟进与拜访，都有记录',
    colours: 'from-[#ec8a2c] to-[#f7bb62]',
    Icon: CustomerIcon,
  },
  {
    title: '仓储管理',
    words: '入库、出库，数量清清楚楚',
    colours: 'from-[#25a883] to-[#62d3ab]',
    Icon: WarehouseIcon,
  },
  {
    title: '生产管理',
    words: '工单与报工，进度看得见',
    colours: 'from-[#1c8fb8] to-[#56c4e0]',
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
    <p className="mt-4 text-13 opacity-90">{words}</p>
    <Icon className="-right-6 -bottom-22 absolute size-140 opacity-25" />
  </div>
));
