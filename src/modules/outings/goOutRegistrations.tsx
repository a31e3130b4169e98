import { showDate, showDateTime } from '#/core/dates';
import { signedInUser } from '#/core/signedInUser';
import { XHttp } from '#/core/XHttp';
import type { ListDefinition } from '#/kit/list/definition';
import { required } from '#/records/codec';
import { push } from '#/stack';
import { Line } from '#/ui/basics';
import { NameBadge } from '#/ui/NameBadge';
import { GoOutRegistrationDetailPage } from './pages';
import { type GoOutItem, GoOutRegistrationResponseModel } from './records/GoOutRegistrationResponseModel';

const businesses: Record<number, string> = { 1: '外出', 2: '出差' };

export const goOutRegistrations: ListDefinition<GoOutItem, { isManaged: boolean }> = {
  title: '外出登记',
  refreshOn: ['outings'],
  keyOf: item => item.id!,

  load({ body, signal }, { isManaged }) {
    const { userId } = signedInUser();
    return XHttp.postJson(
      `/api/gooutregistration/${isManaged ? 'page' : 'page-noauth'}`,
      isManaged ? body : { ...body, userId },
      { as: required(GoOutRegistrationResponseModel), signal },
    );
  },

  open: async item => void push(GoOutRegistrationDetailPage, { item }),

  Card: ({ row }) => (
    <>
      <div className="flex items-center gap-12 border-line border-b pb-10">
        <NameBadge name={businesses[row.correlationType ?? 0] ?? '其他'} />
        <div className="min-w-0">
          <h3 className="truncate text-15 font-medium">
            {row.userName ?? '--'}_{row.typeName ?? '--'}
          </h3>
          <time className="text-12 text-faint">{showDateTime(row.creationTime) ?? '--'}</time>
        </div>
      </div>
      <Line label="外出人">{row.userName}</Line>
      <Line label="外出日期">{showDate(row.goOutDate)}</Line>
      <Line label="外出类型">{row.typeName}</Line>
      <Line label="关联业务">{row.correlationTypeText}</Line>
      <Line label="外出地点">{row.address}</Line>
    </>
  ),
};
