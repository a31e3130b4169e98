import { Button } from '#/ui/buttons/Button';
import { BottomBar } from '#/ui/page/BottomBar';
import { useScrolledToEnd } from '#/ui/page/useScrolledToEnd';
import { NameBadge } from './NameBadge';

/** The foot of a picker of people: how many are chosen, their badges, and 确定. */
export function ChosenPeopleBar({
  names,
  onConfirm,
}: {
  names: readonly (string | null)[];
  onConfirm(): unknown;
}) {
  const strip = useScrolledToEnd(names.length);
  return (
    <BottomBar>
      <div className="min-w-0 flex-1">
        <div className="mb-10 flex h-30 items-center gap-8">
          <span className="shrink-0 text-14 text-soft">已选 ({names.length}) ：</span>
          <div ref={strip} className="no-bars flex min-w-0 flex-1 gap-6 overflow-x-auto">
            {names.map((name, index) => (
              <NameBadge key={index} name={name} size={30} />
            ))}
          </div>
        </div>
        <Button onClick={onConfirm}>确定</Button>
      </div>
    </BottomBar>
  );
}
