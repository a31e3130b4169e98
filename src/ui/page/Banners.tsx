import { hideBanner, notices } from '#/core/notices';
import { useStore } from '#/core/Store';
import { pauseTaps } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { IconButton } from '#/ui/buttons/IconButton';
import { BellIcon, CloseIcon } from '#/ui/icons';

/** New notifications, above all pages. They are not in the page stack, so the back button does not close them. */
export function Banners() {
  const { banners } = useStore(notices);
  return banners.map((banner, index) => {
    const hide = () => {
      hideBanner(banner);
      pauseTaps();
    };
    return (
      <aside
        key={index}
        role="alert"
        aria-label={banner.title}
        inert={index < banners.length - 1}
        className="fixed inset-x-8 top-[calc(8px+env(safe-area-inset-top))] rounded-12 border border-line bg-white px-14 pb-14 shadow-[0_8px_32px_rgb(29_36_51/20%)] transition-transform duration-300 starting:-translate-y-[120%]"
      >
        <div className="flex items-center gap-10">
          <span className="grid size-28 place-items-center rounded-8 bg-brand-soft text-brand">
            <BellIcon className="size-18" />
          </span>
          <h2 className="flex-1 text-15 font-medium">{banner.title}</h2>
          <IconButton label="关闭" className="-mr-10 text-faint" onClick={hide}>
            <CloseIcon className="size-18" />
          </IconButton>
        </div>
        <div className="pl-38">
          <p className="truncate text-14 text-soft">{banner.text}</p>
          <div className="mt-12 flex gap-12">
            <Button quiet onClick={hide}>
              忽略
            </Button>
            <Button
              onClick={() => {
                hide();
                return banner.follow();
              }}
            >
              {banner.action}
            </Button>
          </div>
        </div>
      </aside>
    );
  });
}
