/*
 * Lists the materials of a report and lets the user edit how much of each was used. `Materials`
 * draws the list slightly behind the form's value, so that typing elsewhere in the form stays
 * quick, and each `Material` is memoized. Edits go the other way through one stable `change`,
 * which applies them to the newest list and not to the one on screen. Usage is typed as a number,
 * derived from entered serial numbers, or locked if the material is back-flushed.
 */
import { memo, startTransition, useCallback, useEffect, useRef, useState } from 'react';
import type { OwnRow } from '#/kit/form/fields';
import { lineKey, linesOf } from '#/kit/form/lines';
import { ProductRow } from '#/modules/production/shared/ProductRow';
import { enterSerials, hasSerials } from '#/modules/stock';
import { ForwardIcon } from '#/ui/icons';
import { NumberField } from '#/ui/inputs/NumberField';
import { Empty } from '#/ui/page/Empty';
import type { DeductionKind, DeductionValues } from './Deduction';
import type { MaterialLine } from './records/deductionLines';
import { loadWorkshopSerials } from './requests';
import { isBackFlushed, usageOfSerials } from './rules/usage';

/** The row of a report form that lists its materials, each with its usage. It is the section 生产扣料. */
export const materialsRow = <Values extends DeductionValues>(kind: DeductionKind) =>
  ({
    kind: 'own',
    label: '生产扣料',
    key: 'materials',
    draw: ({ value, values, onChange }: OwnRow<readonly MaterialLine[], Values>) => (
      <Materials kind={kind} materials={value} orderId={values.productionWorkOrderId} onChange={onChange} />
    ),
  }) as const;

interface MaterialsProps {
  kind: DeductionKind;
  materials: readonly MaterialLine[];
  orderId: string | null | undefined;
  onChange(materials: readonly MaterialLine[]): void;
}

function Materials(props: MaterialsProps) {
  const { kind, materials, orderId } = props;
  // Renewed at each render, so that `change` can keep its identity and still reach the current
  // materials and `onChange`.
  const latest = useRef(props);
  latest.current = props;
  // The empty dependency list matters: a new function at each render would defeat the memo of
  // every `Material`.
  const change = useCallback<MaterialProps['change']>((material, changes) => {
    linesOf(() => latest.current.materials, latest.current.onChange).change(material, changes);
  }, []);
  // Each typed digit of the report quantity changes all materials. Show the digit first, then the materials.
  const shown = useAfterPaint(materials);
  if (!shown.length) return <Empty compact />;
  return (
    <ul aria-label="生产扣料" className="bg-card px-15">
      {shown.map(material => (
        <Material key={lineKey(material)} kind={kind} material={material} orderId={orderId} change={change} />
      ))}
    </ul>
  );
}

/** Returns a new value only after the next frame is drawn. `useDeferredValue` would delay that frame. */
function useAfterPaint<Value extends object>(value: Value) {
  // The first value is shown at once; only later ones wait.
  const [shown, setShown] = useState(value);
  useEffect(() => {
    let timer: number | undefined;
    // The callback of a frame runs before that frame is painted, so the timer inside it is what
    // moves the update behind the paint.
    const frame = requestAnimationFrame(() => {
      timer = window.setTimeout(() => startTransition(() => setShown(value)));
    });
    // A newer value cancels the frame and the timer of the one before. Typing 1, 12, 123 quickly
    // can therefore skip the lists for 1 and 12 and draw only the last.
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, [value]);
  return shown;
}

interface MaterialProps extends Pick<MaterialsProps, 'kind' | 'orderId'> {
  material: MaterialLine;
  change(material: MaterialLine, changes: MaterialLine): void;
}

/**
 * Draws again only when one of its props changes, so a line that was not edited should keep its
 * object when the list is replaced.
 */
const Material = memo(function Material(props: MaterialProps) {
  const { material, change } = props;
  const { productName = null, skuName, injectionUnitName, specification } = material;
  // The usage of a back-flushed material cannot be edited here, even if it has serial numbers: it
  // gets the disabled number field instead of the button.
  const isLocked = isBackFlushed(material);
  const usage =
    hasSerials(material) && !isLocked ? (
      <SerialsButton {...props} />
    ) : (
      <NumberField
        value={material.realityMaterialQuantity ?? 0}
        disabled={isLocked}
        onChange={realityMaterialQuantity => change(material, { realityMaterialQuantity })}
      />
    );
  return (
    <li
      aria-label={productName ?? undefined}
      className="skipped-out-of-sight border-line border-b [--guessed-height:66px] last:border-b-0"
    >
      <ProductRow
        name={productName}
        labels={[isLocked && '倒扣料', skuName, injectionUnitName, specification]}
        figure={usage}
      />
    </li>
  );
});

function SerialsButton({ kind, material, orderId, change }: MaterialProps) {
  // `kind` names the property that holds the serial numbers, because the two reports store them
  // under different names.
  const serials = material[kind.materialSerials] ?? [];
  async function enter() {
    const entered = await enterSerials({
      sequenceNos: serials.map(serial => ({ ...serial, sequenceNo: serial.sequenceNo ?? '' })),
      async check(sequenceNo, signal) {
        const asked = { skuIds: [material.skuId], productionWorkOrderId: orderId, sequenceNo };
        // Two results are enough to decide: none means an unknown code, one is accepted, and a
        // second means that the number is ambiguous. A returned string is the message for the
        // user, an object is the accepted serial number.
        const [found, another] = await loadWorkshopSerials(asked, signal);
        if (!found) return '二维码错误！';
        if (another) return `序列号“${sequenceNo}”不唯一，无法录入`;
        return { warehouseStockSerialNumberId: found.id ?? '', sequenceNo: found.sequenceNo ?? '' };
      },
    });
    // Leaving without a result changes nothing. An empty list is truthy and goes on, so removing
    // all serial numbers recalculates the usage for 0.
    if (!entered) return;
    const realityMaterialQuantity = usageOfSerials(material, entered.length);
    // Serial numbers and usage are written in one change, so the form never holds a usage that
    // belongs to an earlier set.
    change(material, { [kind.materialSerials]: entered, realityMaterialQuantity });
  }
  return (
    <button
      aria-label={`序列号 ${serials.length}个`}
      className="roomy pressable inline-flex h-40 w-112 items-center rounded-6 border border-off pr-4 pl-22 font-normal text-13"
      onClick={enter}
    >
      <span className="flex-1 text-center">{serials.length}</span>
      <ForwardIcon className="size-18 text-faint" />
    </button>
  );
}
