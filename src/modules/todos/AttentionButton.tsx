import { notice } from '#/core/notices';
import { sendChange } from '#/kit/actions/sendChange';
import { IconButton } from '#/ui/buttons/IconButton';
import { AttentionIcon } from './icons';
import { setAttention } from './requests';

interface AttentionButtonProps {
  of: { id: string; isCollection: boolean };
  /** The button takes no taps until this has ended, because the next tap depends on the new state. */
  onChanged(): Promise<void>;
}

export function AttentionButton({ of: { id, isCollection }, onChanged }: AttentionButtonProps) {
  async function toggle() {
    await sendChange(setAttention(id, !isCollection));
    notice.success(isCollection ? '已取消关注' : '关注成功');
    await onChanged();
  }
  return (
    <IconButton
      label="关注"
      pressed={isCollection}
      className={isCollection ? 'text-danger' : 'text-faint'}
      onClick={toggle}
    >
      <AttentionIcon className={`size-20 ${isCollection ? 'fill-current' : ''}`} />
    </IconButton>
  );
}
