import { useEffect } from 'react';
import { XHttp } from '#/core/http/XHttp';
import { useStore } from '#/core/Store';
import type { ListDefinition } from '#/kit/list/definition';
import { Rows } from '#/kit/list/Rows';
import { useList } from '#/kit/list/useList';
import type { MembersArgs } from '#/modules/machines/pages';
import {
  EmployeeFeatureChooseEmployeeResponseModel,
  type MachineCandidate,
} from '#/modules/machines/records/candidates';
import { required } from '#/records/codec';
import { usePage } from '#/stack';
import { SearchField } from '#/ui/inputs/SearchField';
import { Screen } from '#/ui/page/Screen';
import { ChosenPeopleBar } from '#/ui/people/ChosenPeopleBar';
import { ContactsEmployeeItem } from '#/ui/people/ContactsEmployeeItem';

const candidates: ListDefinition<MachineCandidate, { attendanceMachineId: string }> = {
  title: '选择人员',
  load: ({ body, search, signal }, { attendanceMachineId }) =>
    XHttp.postJson(
      '/api/employee-feature/choose-employee-page',
      { ...body, attendanceMachineId, userNameOrPhoneNumber: search.trim() },
      { as: required(EmployeeFeatureChooseEmployeeResponseModel), signal },
    ),
  // The page draws the rows itself, with their ticks.
  Card: () => null,
};

export default function MembersSelectPage(args: MembersArgs & { chosen?: readonly MachineCandidate[] }) {
  const { attendanceMachineId, supportedMemberFeatures } = args;
  const { close, willAnswer } = usePage<readonly MachineCandidate[]>();
  const list = useList(candidates, { attendanceMachineId }, { chosen: args.chosen, choosesMany: true });
  const { chosen, search, loading, isLoaded } = useStore(list);
  const { keyOf } = list.options;
  const chosenKeys = new Set(chosen.map(keyOf));
  useEffect(() => willAnswer(chosen), [willAnswer, chosen]);

  return (
    <Screen title="选择人员">
      <div className="flex shrink-0 bg-white px-15 pt-4 pb-10">
        <SearchField
          live
          hint="搜索"
          value={search}
          onChange={text => list.set({ search: text })}
          onSearch={() => list.refresh()}
        />
      </div>
      <p className="flex shrink-0 justify-between gap-10 px-15 pt-10 text-13 text-faint">
        {supportedMemberFeatures}
        {isLoaded && search && loading === 'refresh' && <span className="shrink-0">搜索中</span>}
      </p>
      <div className="flex min-h-0 flex-1 flex-col">
        <Rows list={list}>
          {row => (
            <ContactsEmployeeItem
              key={keyOf(row)}
              name={row.userName}
              tagText={row.featureText ? `(${row.featureText})` : ''}
              subtitle={row.organizationUnitName}
              isSelected={chosenKeys.has(keyOf(row))}
              onTap={() => list.toggle(row)}
            />
          )}
        </Rows>
      </div>
      <ChosenPeopleBar names={chosen.map(({ userName }) => userName)} onConfirm={() => close(chosen)} />
    </Screen>
  );
}
