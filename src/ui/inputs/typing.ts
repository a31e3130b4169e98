import type { ChangeEvent, CompositionEvent, FocusEvent, KeyboardEvent } from 'react';
import { narrow } from '#/core/format/validation';
import { toast } from '#/core/notices';

type Field = HTMLInputElement | HTMLTextAreaElement;

/** Removes the characters that a field does not allow. `caret` is where the user types. */
export type Clean = (text: string, caret: number) => string;

/**
 * The props of a field that reports every change of its text. Cleaning waits until a Chinese word
 * is finished, because a half-typed word is longer and made of Latin letters.
 */
export function typing<Element extends Field>(report: (text: string) => void, clean?: Clean) {
  function take(field: Element) {
    if (clean) cleanField(field, clean);
    report(field.value);
  }
  return {
    onChange(event: ChangeEvent<Element>) {
      if ((event.nativeEvent as InputEvent).isComposing) report(event.currentTarget.value);
      else take(event.currentTarget);
    },
    onCompositionEnd: (event: CompositionEvent<Element>) => take(event.currentTarget),
  };
}

/** Changes the field directly, so that the caret stays where the user types. */
function cleanField(field: Field, clean: Clean) {
  const { value } = field;
  const caret = field.selectionStart ?? value.length;
  const cleaned = clean(value, caret);
  if (cleaned === value) return;
  field.value = cleaned;
  const newCaret = Math.max(0, cleaned.length - (value.length - caret));
  field.setSelectionRange(newCaret, newCaret);
}

/** The `onFocus` of a field where typing replaces the whole number. */
export function selectAll({ currentTarget: field }: FocusEvent<Field>) {
  field.select();
  // In Safari, lifting the finger would place the caret again.
  field.addEventListener('mouseup', event => event.preventDefault(), { once: true });
}

/** The `onFocus` of a text in a row. A tap beside the text would put the caret before it; this goes on behind it. */
export function goToEnd({ currentTarget: field }: FocusEvent<Field>) {
  if (field.selectionEnd === 0) field.setSelectionRange(field.value.length, field.value.length);
}

/** The Enter key, unless it ends a Chinese word. Safari marks that one only by its code. */
export const isEnter = ({ key, keyCode, nativeEvent }: KeyboardEvent) =>
  key === 'Enter' && !nativeEvent.isComposing && keyCode !== 229;

/** Limits the number of characters. It cuts what was just typed, not the older text. */
export const atMost =
  (limit: number): Clean =>
  (text, caret) => {
    const excess = lengthOf(text) - limit;
    if (excess <= 0) return text;
    const typed = [...text.slice(0, caret)];
    const rest = text.slice(caret);
    return [...typed.slice(0, Math.max(0, typed.length - excess)), ...rest].slice(0, limit).join('');
  };

/** In characters as people count them, not in code units. */
export const lengthOf = (text: string) => [...text].length;

/** For phone numbers and codes. A whole quantity takes `decimalsTo(0)`. */
export const digits: Clean = text => narrow(text).replace(/\D/g, '');

/** Digits and one point. */
export const decimal: Clean = text => {
  const [whole = '', ...parts] = narrow(text)
    .replaceAll('。', '.')
    .replace(/[^\d.]/g, '')
    .split('.');
  return parts.length ? `${whole}.${parts.join('')}` : whole;
};

/** A number keeps this many digits exactly. With more, what is sent would differ from what was typed. */
const MAX_DIGITS = 15;

/**
 * A quantity or price with at most so many decimal places. With 0 places the user is told so, the point
 * stays in the field and the digits behind it are refused. Without the point, "2.5" would become 25.
 */
export const decimalsTo =
  (places: number): Clean =>
  (text, caret) => {
    const [whole = '', fraction] = decimal(text, caret).split('.');
    if (places === 0 && fraction !== undefined) toast('只能输入整数');
    const cleaned = fraction === undefined ? whole : `${whole}.${fraction.slice(0, places)}`;
    const limit = fraction === undefined ? MAX_DIGITS : MAX_DIGITS + 1;
    return atMost(limit)(cleaned, Math.max(0, caret - (text.length - cleaned.length)));
  };

/** The width of a number field that shows all of its text. */
export const widthFor = (text: string, leastPx: number) => `max(${leastPx}px, ${text.length}ch + 16px)`;
