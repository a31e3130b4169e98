import { useState } from 'react';
import { showDate, showDateTime } from '#/core/format/dates';
import { type Field, Fields } from '#/kit/detail/Fields';
import { PictureGrid } from '#/kit/files/PictureGrid';
import { TryAgainBar } from '#/kit/load/TryAgain';
import { useLoad } from '#/kit/load/useLoad';
import { coordinates } from '#/phone/points';
import type { Page } from '#/stack';
import { line } from '#/ui/icons';
import { MapView } from '#/ui/map/MapView';
import { Card } from '#/ui/page/Card';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { TabPages } from '#/ui/page/TabPages';
import { outingPhotos } from './outingPhotos';
import type { GooutregistrationGetInfoResponseModel } from './records/GooutregistrationGetInfoResponseModel';
import type { GoOutItem } from './records/outings';
import { loadLinkedApproval } from './requests';

const basics: readonly Field<GoOutItem>[] = [
  ['外出人', 'userName'],
  ['所属部门', 'organizationUnitName'],
  ['外出类型', 'typeName'],
  ['外出日期', 'goOutDate', showDate],
  ['关联业务', 'correlationTypeText'],
  ['创建时间', 'creationTime', showDateTime],
  ['外出描述', 'describe'],
];

const position: readonly Field<GoOutItem>[] = [
  ['外出地址', 'address'],
  ['经度', item => item.longitude?.toFixed(6)],
  ['纬度', item => item.latitude?.toFixed(6)],
];

const approval: readonly Field<GooutregistrationGetInfoResponseModel>[] = [
  ['姓名', 'userName'],
  ['部门', 'organizationUnitName'],
  ['工号', 'workNo'],
  ['岗位', 'postName'],
  ['开始时间', 'beginTime', showDateTime],
  ['结束时间', 'endTime', showDateTime],
  ['外出时长', 'totalTimeText'],
  ['单位', 'vacationUnitTypeText'],
  ['办理结果', 'handleResultText'],
  ['创建时间', 'creationTime', showDateTime],
  ['外出事由', 'reason'],
];

const GoOutRegistrationDetailPage: Page<{ item: GoOutItem }> = ({ item }) => {
  const pictures = item.goOutRegistrationImages
    .flatMap(({ imageUrl }) => imageUrl || [])
    .map(outingPhotos.urlOf);
  const tabs = [
    { title: '基础信息', content: <Fields of={item} fields={basics} /> },
    { title: '位置信息', content: <Place of={item} /> },
    { title: '图片信息', content: pictures.length ? <Pictures urls={pictures} /> : <Empty /> },
    ...(item.correlationName ? [{ title: '关联业务', content: <Approval of={item} /> }] : []),
  ];
  return (
    <Screen title="外出登记详情">
      <TabPages even tabs={tabs} />
    </Screen>
  );
};

const Pictures = ({ urls }: { urls: readonly string[] }) => (
  <div className="mt-10">
    <Card>
      <PictureGrid urls={urls} />
    </Card>
  </div>
);

function Place({ of: item }: { of: GoOutItem }) {
  const { longitude: lng, latitude: lat, address } = item;
  const at = lng !== null && lat !== null ? { lng, lat } : undefined;
  const [sight, setSight] = useState(at && { center: at, zoom: 15 });
  return (
    <>
      <Fields title="位置信息" of={item} fields={position} />
      <div className="mx-12 mb-10 grid h-300 shrink-0 place-items-center overflow-hidden rounded-8 bg-white shadow-card">
        {at && sight ? (
          <MapView
            sight={sight}
            onMove={setSight}
            markers={[{ key: 'place', at, title: '外出位置', text: address || coordinates(at) }]}
          />
        ) : (
          <p className="flex flex-col items-center gap-10 text-faint">
            <NoPlaceIcon className="size-36" />
            暂无位置信息
          </p>
        )}
      </div>
    </>
  );
}

const NoPlaceIcon = line(
  <path d="M7.500 5.200A7 7 0 0 1 19 9.500c0 1.700-.7 3.400-1.700 5M15 17.800A32 32 0 0 1 12 21S5 14.800 5 9.500c0-.7.1-1.300.3-1.900M4 4l16 16" />,
);

function Approval({ of: { id } }: { of: GoOutItem }) {
  const { value, error, reload } = useLoad(signal => loadLinkedApproval(id, signal), { quiet: true });
  return (
    <>
      {error !== undefined && <TryAgainBar text="关联业务加载失败" onRetry={reload} />}
      <div>
        <Fields of={value} fields={approval} />
      </div>
    </>
  );
}

export default GoOutRegistrationDetailPage;
