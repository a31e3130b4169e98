import { useState } from 'react';
import { notice } from '#/core/notices';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import { openLink } from '#/phone/links';
import { TextButton } from '#/ui/buttons/TextButton';
import { Screen } from '#/ui/page/Screen';
import { CloseWithError } from './CloseWithError';
import { MachineForm } from './MachineForm';
import type { IotDeviceDetailsResponseModel } from './records/devices';
import { createMachine, loadDevice } from './requests';
import { looseText } from './rules/looseValues';
import { abilityRows, deviceAbilities, fitsInPath, isHttpAddress, newMachineBody } from './rules/machine';
import { ValueRows } from './ValueRows';

export default function MachineAddPage({ deviceNo }: { deviceNo?: string }) {
  return (
    <Screen title="新增考勤机">
      {fitsInPath(deviceNo) ? <NewMachine deviceNo={deviceNo} /> : <CloseWithError text="条形码错误" />}
    </Screen>
  );
}

function NewMachine({ deviceNo }: { deviceNo: string }) {
  const found = useLoad(signal => loadDevice(deviceNo, signal));
  return (
    <Loaded of={found}>
      {device => (
        <MachineForm
          picture={device.imageUrl}
          name={looseText(device.name)}
          about={<About device={device} />}
          save={name => createMachine(newMachineBody(device, name))}
          isNew
        >
          <ValueRows
            rows={[
              ['设备编号', device.deviceNo],
              ['设备型号', device.name],
              ['设备类型', device.deviceTypeText],
              ['MAC地址', device.mac],
              ['所属品牌', device.brandName],
              ...abilityRows(deviceAbilities(device)),
            ]}
          />
        </MachineForm>
      )}
    </Loaded>
  );
}

function About({ device: { description, website } }: { device: IotDeviceDetailsResponseModel }) {
  const [isUnfolded, setIsUnfolded] = useState(false);
  const address = looseText(website).trim();
  return (
    <div className="flex flex-col items-center">
      {!!description && (
        <button
          aria-expanded={isUnfolded}
          className="mt-6 min-h-44 text-13 text-faint"
          onClick={() => setIsUnfolded(!isUnfolded)}
        >
          <span className={isUnfolded ? '' : 'line-clamp-2'}>{looseText(description)}</span>
        </button>
      )}
      {website !== null && (
        <TextButton
          onClick={() => (isHttpAddress(address) ? openLink(address) : notice.error('暂无设备详情'))}
        >
          {'设备详情 >'}
        </TextButton>
      )}
    </div>
  );
}
