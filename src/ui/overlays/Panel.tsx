import type { ReactNode } from 'react';
import { useLeaveGuard, usePage } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import { CloseIcon } from '#/ui/icons';

// A tap on the strip that stays free closes the menu.
const menu = 'menu max-h-[calc(100%-44px)] w-full bg-white py-6';
const drawer = 'drawer absolute inset-y-0 max-w-[85%] pt-[env(safe-area-inset-top)]';

const shapes = {
  dialog: 'dialog relative m-auto max-h-[90%] w-295 max-w-[92%] rounded-12 bg-white',
  sheet:
    'sheet absolute inset-x-0 bottom-0 max-h-[88%] rounded-t-12 bg-white pb-[env(safe-area-inset-bottom)]',
  menu: `${menu} self-start rounded-b-12`,
  menuAbove: `${menu} self-end rounded-t-12 [--panel-away:translateY(100%)]`,
  drawer: `${drawer} right-0 w-300 bg-white`,
  leftDrawer: `${drawer} left-0 w-290 bg-page [--panel-away:translateX(-100%)]`,
};

interface PanelProps {
  shape: keyof typeof shapes;
  /** For a menu: it unfolds so many pixels below the top of the screen. The page above it is not dimmed. */
  top?: number;
  /** For a `menuAbove`: it unfolds upwards from so many pixels above the bottom of the screen. */
  bottom?: number;
  title?: string;
  /** The name for screen readers, if there is no title. */
  label?: string;
  /**
   * true: a tap beside the panel and the back button close it. 'back': only the back button does, as in a dialog
   * where something is typed. false: neither does, the user must answer.
   */
  closable?: boolean | 'back';
  /** Shows a cross in the upper right corner. */
  closeButton?: boolean;
  /** Stays above the content while that scrolls. */
  header?: ReactNode;
  /** Stays below the content while that scrolls: the buttons. */
  footer?: ReactNode;
  children: ReactNode;
}

/** The frame of every dialog, sheet, menu and drawer, above the dimmed page. Content that is too high scrolls. */
export function Panel(props: PanelProps) {
  const { shape, top, bottom, title, label = title, closable = true } = props;
  const { closeButton, header, footer, children } = props;
  const { back } = usePage();
  const isDrawer = shape === 'drawer' || shape === 'leftDrawer';
  return (
    <div
      className="flex h-full overflow-hidden border-transparent bg-black/45 bg-clip-padding"
      style={{ borderTopWidth: top, borderBottomWidth: bottom }}
      onClick={closable === true ? back : undefined}
    >
      {!closable && <RefuseBack />}
      <div
        role="dialog"
        aria-modal
        aria-label={label}
        className={`flex flex-col *:shrink-0 ${shapes[shape]}`}
        onClick={event => event.stopPropagation()}
      >
        {title && (
          <h2 className={`py-15 text-center text-16 font-medium ${closeButton ? 'px-48' : 'px-15'}`}>
            <span className="line-clamp-3">{title}</span>
          </h2>
        )}
        {closeButton && (
          <IconButton label="关闭" className="absolute top-5 right-4 text-faint" onClick={back}>
            <CloseIcon />
          </IconButton>
        )}
        {header}
        <div
          className={`min-h-0 shrink! overflow-y-auto overscroll-contain ${isDrawer ? 'flex grow flex-col' : ''}`}
        >
          {children}
        </div>
        {footer}
      </div>
    </div>
  );
}

function RefuseBack() {
  useLeaveGuard(true, () => false);
  return null;
}

interface SheetBarProps {
  title: string;
  ok?: string;
  onOk(): void;
  /** The answer is being saved. */
  busy?: boolean;
  /** There is nothing to answer yet. */
  disabled?: boolean;
}

/** The `header` of a sheet in which something is chosen or typed: 取消, the title, 确定. */
export function SheetBar({ title, ok = '确定', onOk, busy, disabled }: SheetBarProps) {
  const { back } = usePage();
  const button = 'pressable h-48 shrink-0 whitespace-nowrap px-15 text-16 disabled:opacity-40';
  return (
    <div className="flex items-center justify-between border-line border-b">
      <button className={`${button} text-soft`} onClick={back}>
        取消
      </button>
      <h2 className="truncate text-16 font-medium">{title}</h2>
      <button className={`${button} text-brand`} aria-busy={busy} disabled={busy || disabled} onClick={onOk}>
        {ok}
      </button>
    </div>
  );
}
