import { showDateTime } from '#/core/format/dates';
import { XHttp } from '#/core/http/XHttp';
import type { ListDefinition } from '#/kit/list/definition';
import { listPage, listTab } from '#/kit/list/ListPage';
import { required } from '#/records/codec';
import { type Page, push } from '#/stack';
import { Card } from '#/ui/page/Card';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { TabPages } from '#/ui/page/TabPages';
import { NameBadge } from '#/ui/people/NameBadge';
import type { InstructionListArgs } from './pages';
import { AttendanceMachineInstructionResponseModel, type MachineInstruction } from './records/instructions';

const Heading = ({ of }: { of: MachineInstruction }) => (
  <div className="flex items-baseline justify-between gap-10">
    <h3 className="min-w-0 font-medium text-15">{of.instructionTypeText}</h3>
    <span className="shrink-0 text-12 text-faint">{showDateTime(of.creationTime)}</span>
  </div>
);

const instructions: ListDefinition<MachineInstruction, InstructionListArgs> = {
  title: ({ executeProgress }) => (executeProgress === 1 ? '进行中' : '已完成'),
  load: ({ body, signal }, { machineId, executeProgress }) =>
    XHttp.postJson(
      '/api/attendance-machine-instruction/list',
      { ...body, attendanceMachinesId: machineId, executeProgress },
      { as: required(AttendanceMachineInstructionResponseModel), signal },
    ),
  Card: ({ row }) => (
    <>
      <Heading of={row} />
      <div className="no-bars my-10 flex gap-6 overflow-x-auto border-line border-t pt-10">
        {row.instructionContent.map(({ userName }, index) => (
          <NameBadge key={index} name={userName} size={36} />
        ))}
      </div>
      <p className="text-13 text-faint">耗时：{row.executeDuration ?? '--'}</p>
    </>
  ),
  open: instruction => push(CmdDetailsPage, { instruction }),
};

export const CmdManageListPage = listPage(instructions);

export const CmdManagePage: Page<{ machineId: string }> = ({ machineId }) => (
  <Screen title="指令管理">
    <TabPages
      even
      tabs={([1, 2] as const).map(executeProgress => listTab(instructions, { machineId, executeProgress }))}
    />
  </Screen>
);

/** 指令详情 */
const CmdDetailsPage: Page<{ instruction: MachineInstruction }> = ({ instruction }) => (
  <Screen title="指令详情">
    <div className="flex-1 overflow-y-auto py-10">
      <Card>
        <Heading of={instruction} />
        <div className="mt-8 flex justify-between gap-10 text-13 text-soft">
          <span className="min-w-0">{instruction.machineName}</span>
          <span className="shrink-0">{instruction.sendStatusText}</span>
        </div>
      </Card>
      {instruction.instructionContent.map(({ userName, executeStatusText }, index) => (
        <Card key={index}>
          <div className="flex items-center gap-12">
            <NameBadge name={userName} size={36} />
            <span className="min-w-0 flex-1 truncate text-15">{userName}</span>
            <span className="text-13 text-soft">{executeStatusText}</span>
          </div>
        </Card>
      ))}
      {instruction.instructionContent.length === 0 && <Empty />}
    </div>
  </Screen>
);
