import { push } from '#/stack';
import { ForwardIcon } from '#/ui/icons';
import { Card } from '#/ui/page/Card';
import { Screen } from '#/ui/page/Screen';
import { AttendanceMachineIcon, FaceFeatureIcon } from './icons';
import { FeatureListPage, MachineManagePage, type OfTenant } from './pages';

const entries = [
  { label: '考勤机管理', Icon: AttendanceMachineIcon, page: MachineManagePage },
  { label: '特征管理', Icon: FaceFeatureIcon, page: FeatureListPage },
];

export default function AttendanceSettingsPage({ tenantId }: OfTenant) {
  return (
    <Screen title="考勤设置">
      <div className="pt-10">
        {entries.map(({ label, Icon, page }) => (
          <Card key={label} onClick={() => void push(page, { tenantId })}>
            <div className="flex items-center gap-12 text-15">
              <span className="grid size-40 place-items-center rounded-full bg-brand text-white">
                <Icon className="size-22" />
              </span>
              <span className="flex-1">{label}</span>
              <ForwardIcon className="size-18 text-faint" />
            </div>
          </Card>
        ))}
      </div>
    </Screen>
  );
}
