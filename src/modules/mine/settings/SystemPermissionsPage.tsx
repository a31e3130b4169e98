import { CameraUseIcon, MicrophoneIcon } from '#/modules/mine/icons';
import { ContactsIcon, MapIcon, PictureIcon } from '#/ui/icons';
import { Screen } from '#/ui/page/Screen';

const permissions = [
  [MapIcon, '允许访问位置信息权限', '用于考勤打卡、聊天发送位置信息等功能'],
  [ContactsIcon, '允许访问通讯录权限', '用于普通电话、推荐可能认识的人'],
  [CameraUseIcon, '允许访问相机权限', '用于审批、评论、聊天中拍摄视频、图片及扫码登录等使用场景'],
  [MicrophoneIcon, '允许访问麦克风权限', '用于聊天、音视频会议中发送语音等使用场景'],
  [PictureIcon, '允许访问相册权限', '用于审批、评论、聊天中发送图片、视频'],
] as const;

export default function SystemPermissionsPage() {
  return (
    <Screen title="系统权限">
      <ul className="flex-1 overflow-y-auto bg-white px-15">
        {permissions.map(([Icon, title, purpose]) => (
          <li key={title} className="flex items-center gap-12 border-line border-b py-14">
            <span className="grid size-40 shrink-0 place-items-center rounded-8 bg-brand-soft text-brand">
              <Icon className="size-22" />
            </span>
            <div className="min-w-0">
              <h2 className="text-15">{title}</h2>
              <p className="line-clamp-2 text-13 text-faint">{purpose}</p>
            </div>
          </li>
        ))}
      </ul>
    </Screen>
  );
}
