import type { ReactNode } from 'react';
import { MessagePage } from '#/modules/messages';
import { MyPage } from '#/modules/mine';
import { ContactsPage } from '#/modules/people';
import { WorkBenchPage } from '#/modules/workbench';
import type { Page } from '#/stack';
import { ContactsIcon, MessageIcon, PersonIcon, WorkbenchIcon } from '#/ui/icons';

interface Tab {
  label: string;
  Icon(props: { className?: string }): ReactNode;
  page: Page;
  /** The page draws its own title bar. */
  isBare?: boolean;
}

const messages: Tab = { label: '消息', Icon: MessageIcon, page: MessagePage };
const workbench: Tab = { label: '工作台', Icon: WorkbenchIcon, page: WorkBenchPage };
const contacts: Tab = { label: '通讯录', Icon: ContactsIcon, page: ContactsPage };
const mine: Tab = { label: '我的', Icon: PersonIcon, page: MyPage, isBare: true };

/** A user without an organisation has no workbench and no directory. */
export const homeTabs = (isInOrganization: boolean): readonly Tab[] =>
  isInOrganization ? [messages, workbench, contacts, mine] : [messages, mine];
