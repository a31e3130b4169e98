import type { ReactNode } from 'react';
import { BellIcon, CustomerIcon, MessageIcon, OrderIcon, WarehouseIcon } from '#/ui/icons';
import { mixColours } from '#/ui/mixColours';
import { PeopleIcon, ProductIcon, StampIcon, SupplyIcon, ToDoIcon } from './icons';

interface Module {
  /** Its name on the message tab. */
  title: string;
  /** Its name at the foot of a notification. */
  signature: string;
  colour: string;
  Icon(props: { className?: string }): ReactNode;
}

/** The modules that send notifications, by the server's names. */
const modules: Record<string, Module> = {
  HCM: { title: '人力资源', signature: '人力资源', colour: '#4a7dfc', Icon: PeopleIcon },
  BPM: { title: '审批助手', signature: '流程审批', colour: '#f0883a', Icon: StampIcon },
  OA: { title: '待办助手', signature: '待办', colour: '#14ab93', Icon: ToDoIcon },
  Basic: { title: '系统消息', signature: '系统', colour: '#7a889e', Icon: BellIcon },
  WMS: { title: '仓储管理助手', signature: '仓储管理', colour: '#8067ec', Icon: WarehouseIcon },
  CRM: { title: '客户管理助手', signature: '客户管理', colour: '#e8618c', Icon: CustomerIcon },
  OMS: { title: '订单管理助手', signature: '订单管理', colour: '#1f9fd8', Icon: OrderIcon },
  SCM: { title: '供应链管理助手', signature: '供应链管理', colour: '#4cae4f', Icon: SupplyIcon },
  PDC: { title: '产品管理助手', signature: '产品管理', colour: '#c58a2b', Icon: ProductIcon },
};

const unknown: Module = { title: '', signature: '', colour: '#7a889e', Icon: MessageIcon };

export const moduleOf = (name: string | null): Module =>
  name && Object.hasOwn(modules, name) ? modules[name]! : unknown;

export function ModuleIcon({ name, size }: { name: string | null; size: number }) {
  const { colour, Icon } = moduleOf(name);
  return (
    <span
      className="grid shrink-0 place-items-center rounded-[28%]"
      style={{
        width: size,
        height: size,
        color: colour,
        background: mixColours(colour, 13),
      }}
    >
      <Icon className="size-[58%]" />
    </span>
  );
}
