import { type Page, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { Panel } from '#/ui/overlays/overlays';
import type { UpdateInfo } from './updater';

/** Shows what is new and asks whether to download it. The back button closes it, even for a forced update. */
const UpdateDialog: Page<UpdateInfo, boolean> = ({ version, description, isForceUpdate }) => {
  const { close } = usePage<boolean>();
  return (
    <Panel shape="dialog" closable={isForceUpdate ? 'back' : true}>
      <header className="relative h-120 overflow-hidden rounded-t-12 bg-linear-to-br from-brand to-brand-light p-20 text-white">
        <Rocket />
        <h2 className="text-[18px] font-bold">发现新版本</h2>
        <p className="mt-8 text-14">V{version}</p>
      </header>
      <div className="px-20 pt-13 pb-23">
        <div className="h-[25vh] overflow-y-auto py-8 text-13 leading-[1.4] whitespace-pre-line text-soft">
          {`更新内容:\n ${description}`}
        </div>
        <div className="mt-15 flex gap-15">
          {!isForceUpdate && (
            <Button quiet onClick={() => close(false)}>
              稍后更新
            </Button>
          )}
          <Button onClick={() => close(true)}>立即更新</Button>
        </div>
      </div>
    </Panel>
  );
};
export default UpdateDialog;

const Rocket = () => (
  <svg viewBox="0 0 120 120" className="absolute -right-4 -bottom-6 h-120 opacity-90" aria-hidden>
    <circle cx="62" cy="66" r="46" fill="#fff" opacity=".12" />
    <circle cx="62" cy="66" r="30" fill="#fff" opacity=".14" />
    <g transform="rotate(40 62 60)">
      <path d="M48 74 38 88l12-2ZM76 74l10 14-12-2Z" fill="#fff" opacity=".7" />
      <path d="M62 20c12 11 16 26 14 58H48c-2-32 2-47 14-58Z" fill="#fff" />
      <circle cx="62" cy="48" r="7" className="fill-brand" />
      <path d="M55 82h14l-7 20Z" fill="#ffd479" />
    </g>
  </svg>
);
