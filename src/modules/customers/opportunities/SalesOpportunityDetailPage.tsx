import { showDate, showDateTime } from '#/core/format/dates';
import { formatReal, formatTwoDecimals } from '#/core/format/formats';
import { detailPage } from '#/kit/detail/detailPage';
import { type Field, Fields } from '#/kit/detail/Fields';
import { FollowRecordTab, VisitRecordTab } from '#/modules/customers/activity/activityTabs';
import { showOverlay } from '#/stack';
import { line as lineIcon } from '#/ui/icons';
import { Empty } from '#/ui/page/Empty';
import { ResultDialog } from './ResultDialog';
import type {
  SalesOpportunityDetailResponseModel as Opportunity,
  SalesCommodity,
} from './records/opportunities';
import { loadOpportunity } from './requests';
import { countedUnitName } from './rules/opportunityLines';
import { hasEnded, OPPORTUNITY_RESULTS, OPPORTUNITY_STATUSES } from './rules/stages';
import { StageTab } from './StageTab';

const FlagIcon = lineIcon(<path d="M6 21V4h12l-3 4.5 3 4.5H6" />);

const name: Field<Opportunity> = ['商机名称', 'salesOpportunitiesName'];
const customer: Field<Opportunity> = ['关联客户', 'customerName'];
const result: Field<Opportunity> = ['商机结果', ({ salesResult }) => OPPORTUNITY_RESULTS[salesResult ?? 0]];
const expectedDate: Field<Opportunity> = ['预计成交日期', 'expectedTransactionDate', showDate];

const basicFields: Field<Opportunity>[] = [
  ['商机编号', 'salesOpportunitiesNo'],
  name,
  customer,
  ['销售阶段', 'salesPhaseName'],
  ['商机状态', ({ salesStatus }) => OPPORTUNITY_STATUSES[salesStatus ?? 0]],
  result,
  expectedDate,
  ['备注', 'remarks'],
];

const systemFields: Field<Opportunity>[] = [
  ['所属负责人', 'masterUserName'],
  ['所属部门', 'departmentName'],
  ['创建人', 'createUserName'],
  ['创建时间', 'creationTime', showDateTime],
];

const lineFields: Field<SalesCommodity>[] = [
  ['销售单位', line => countedUnitName(line)],
  ['销售数量', 'quantity', formatReal],
  ['成交单价', 'transactionPrice', formatTwoDecimals],
  ['小计', 'subtotal', formatTwoDecimals],
];

const drawInfo = (opportunity: Opportunity) => (
  <>
    <Fields title="基本信息" of={opportunity} fields={basicFields} />
    <Fields title="系统信息" of={opportunity} fields={systemFields} />
  </>
);

function drawProducts({ salesCommodity }: Opportunity) {
  if (!salesCommodity.length) return <Empty />;
  return salesCommodity.map((line, index) => (
    <Fields key={index} title={line.commodityName ?? '--'} of={line} fields={lineFields} />
  ));
}

export default detailPage<Opportunity, { id: string | null }>({
  title: '销售商机详情',
  load: ({ id }, signal) => loadOpportunity(id, signal),
  head: {
    title: ({ salesOpportunitiesNo }) => salesOpportunitiesNo ?? '--',
    fields: [name, customer, ['商机总金额', 'totalAmount', formatTwoDecimals], result, expectedDate],
  },
  tabs: ({ id }) => [
    { title: '阶段记录', draw: (opportunity, _, act) => <StageTab opportunity={opportunity} act={act} /> },
    { title: '基本信息', draw: drawInfo },
    { title: '跟进记录', content: <FollowRecordTab businessId={id} /> },
    { title: '拜访记录', content: <VisitRecordTab businessId={id} /> },
    { title: '产品信息', draw: drawProducts },
  ],
  actions: opportunity => [
    {
      label: '结束',
      Icon: FlagIcon,
      isOffered: !hasEnded(opportunity),
      run: () => showOverlay(ResultDialog, { id: opportunity.id ?? '' }),
    },
  ],
});
