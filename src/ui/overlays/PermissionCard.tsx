import { useStore } from '#/core/Store';
import { explanation } from '#/phone/permissions';

/** Says why the app asks for a permission, beneath the system's own question. */
export function PermissionCard() {
  const { shown } = useStore(explanation);
  return (
    shown && (
      <aside className="fixed inset-x-8 top-[calc(8px+env(safe-area-inset-top))] rounded-[20px] bg-white p-15 shadow-card">
        <h2 className="mb-5 text-15 font-bold">{shown.title}</h2>
        <p className="text-13 text-faint">{shown.text}</p>
      </aside>
    )
  );
}
