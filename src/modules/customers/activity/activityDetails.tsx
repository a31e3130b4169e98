import { useState } from 'react';
import { showDateTime } from '#/core/format/dates';
import { type TokenScope, XHttp } from '#/core/http/XHttp';
import { type CommentType, RecordCommentWidget } from '#/kit/comments/RecordCommentWidget';
import { detailPage } from '#/kit/detail/detailPage';
import { type Field, Fields } from '#/kit/detail/Fields';
import { namesOf } from '#/kit/files/ImageUploadWidget';
import { PictureGrid } from '#/kit/files/PictureGrid';
import { pictureUrl, tenantId } from '#/kit/files/pictureStores';
import {
  type ActivityDetailArgs,
  type ActivityFormArgs,
  FollowRecordAddPage,
  VisitRecordAddPage,
} from '#/modules/customers/pages';
import { type Page, push } from '#/stack';
import { NoteIcon, TrashIcon } from '#/ui/icons';
import { CountBadge } from '#/ui/labels/CountBadge';
import { Card } from '#/ui/page/Card';
import { Empty } from '#/ui/page/Empty';
import { VisitPlace } from './activityCards';
import type {
  ActivityRecord,
  FollowuplogDetailResponseModel,
  VisitrecordDetailResponseModel,
} from './records/activities';
import { loadFollowUp, loadVisit } from './requests';

/** What differs between the pages about a follow-up and a visit. */
interface ActivityKind<Row> {
  /** 跟进记录 or 拜访记录. */
  name: string;
  /** The start of its request paths. */
  api: string;
  load(id: string, options: { scope?: TokenScope; signal: AbortSignal }): Promise<Row>;
  commentType: CommentType;
  Form: Page<ActivityFormArgs<Row>, 'refresh'>;
  timeOf(row: Row): string | null;
  /** The card above the tabs. Keep it short, so that the comments have room. */
  summary: readonly Field<Row>[];
  basics: readonly Field<Row>[];
}

const inTwoLines = (text: string) => <span className="line-clamp-2">{text}</span>;
const businessOf = (row: ActivityRecord) => `(${row.businessTypeText || '--'})${row.businessNum || '--'}`;

const origin: readonly Field<ActivityRecord>[] = [
  ['创建人', 'createName'],
  ['创建时间', 'creationTime', showDateTime],
];

/** The id of the organisation that the record belongs to. */
const organisationOf = ({ user }: ActivityDetailArgs) =>
  user ? String(user.userDto.tenantId ?? '') : tenantId();

function Pictures({ of: { pictureCollection }, tenant }: { of: ActivityRecord; tenant: string }) {
  const urls = namesOf(pictureCollection).map(name => pictureUrl('crm-blob', 2, name, tenant));
  if (!urls.length) return <Empty compact />;
  return (
    <div className="mt-10">
      <Card>
        <PictureGrid urls={urls} />
      </Card>
    </div>
  );
}

function activityDetail<Row extends ActivityRecord>(
  kind: ActivityKind<Row>,
): Page<ActivityDetailArgs, 'refresh'> {
  const { name, api, load, commentType, Form, timeOf, summary, basics } = kind;

  const Detail = detailPage<Row, ActivityDetailArgs & { onCommentsSeen(): void }>({
    title: `${name}详情`,
    load: ({ id, scope }, signal) => load(id, { scope, signal }),
    head: {
      title: row => (
        <span className="flex items-center justify-between gap-8">
          <span className="truncate">{row.createName}</span>
          <time className="shrink-0 text-12 font-normal text-faint">{showDateTime(timeOf(row))}</time>
        </span>
      ),
      fields: summary,
    },
    tabs: args => [
      {
        title: `${name}信息`,
        draw: row => (
          <>
            <Fields title="基本信息" of={row} fields={basics} />
            <Fields<ActivityRecord> title="系统信息" of={row} fields={origin} />
          </>
        ),
      },
      { title: '图片', draw: row => <Pictures of={row} tenant={organisationOf(args)} /> },
      {
        title: (
          <span className="flex items-center gap-4">
            评论记录
            <CountBadge count={args.unViewCommentCount} />
          </span>
        ),
        content: (
          <RecordCommentWidget
            commentType={commentType}
            recordId={args.id}
            scope={args.scope}
            user={args.user}
            onFirstLoaded={args.onCommentsSeen}
          />
        ),
      },
    ],
    actions: (detail, args) => [
      {
        label: '删除',
        Icon: TrashIcon,
        isDangerous: true,
        question: `是否删除${name}`,
        send: () => XHttp.delete(`${api}/delete`, undefined, { params: { ids: args.id }, scope: args.scope }),
        done: '删除成功',
        removes: true,
      },
      {
        label: '编辑',
        Icon: NoteIcon,
        // The form, its pickers and its uploads all work in the current organisation.
        isOffered: organisationOf(args) === tenantId(),
        run: () => push(Form, { detail }),
      },
    ],
  });

  return function ActivityDetailPage(args) {
    const [unread, setUnread] = useState(args.unViewCommentCount);
    return <Detail {...args} unViewCommentCount={unread} onCommentsSeen={() => setUnread(0)} />;
  };
}

export const FollowRecordDetailPage = activityDetail<FollowuplogDetailResponseModel>({
  name: '跟进记录',
  api: '/api/followuplog',
  load: loadFollowUp,
  commentType: 'followUpLog',
  Form: FollowRecordAddPage,
  timeOf: row => row.followUpTime,
  summary: [
    ['跟进方式', 'followUpWayText'],
    ['客户', 'customerName'],
    ['内容', 'content', inTwoLines],
  ],
  basics: [
    ['客户名称', 'customerName'],
    ['关联联系人', 'followUpLogContactssText'],
    ['关联业务', businessOf],
    ['跟进内容', 'content'],
    ['跟进方式', 'followUpWayText'],
    ['跟进时间', 'followUpTime', showDateTime],
  ],
});

export const VisitRecordDetailPage = activityDetail<VisitrecordDetailResponseModel>({
  name: '拜访记录',
  api: '/api/visitrecord',
  load: loadVisit,
  commentType: 'visitRecord',
  Form: VisitRecordAddPage,
  timeOf: row => row.visitDateTime,
  summary: [
    [
      '位置',
      ({ address }) => (
        <span className="line-clamp-1">
          <VisitPlace address={address} />
        </span>
      ),
    ],
    ['客户', 'customerName'],
    ['内容', 'visitContent', inTwoLines],
  ],
  basics: [
    ['客户名称', 'customerName'],
    ['关联联系人', 'visitContactssText'],
    ['关联业务', businessOf],
    ['拜访内容', 'visitContent'],
    ['拜访时间', 'visitDateTime', showDateTime],
    ['位置', 'address'],
    ['关联审批', 'correlationName'],
  ],
});
