import type { HTMLAttributes } from 'react';
import { plainTel } from '#/core/format/validation';
import { atMost, type Clean } from '#/ui/inputs/typing';

/** One way to reach somebody, as the contact form keeps it. */
export interface ContactWay {
  contactType: number | null;
  contactTypeName: string;
  contactNumber: string;
}

export const newContactWay: ContactWay = { contactType: 1, contactTypeName: '手机', contactNumber: '' };

/** How the number of one type is typed, and what it must look like when it is sent. */
interface NumberForm {
  keyboard: HTMLAttributes<HTMLElement>['inputMode'];
  clean: Clean;
  form: RegExp;
}

const kept =
  (foreign: RegExp, limit: number): Clean =>
  (text, caret) =>
    atMost(limit)(text.replace(foreign, ''), text.slice(0, caret).replace(foreign, '').length);

const landline: NumberForm = {
  keyboard: 'tel',
  clean: kept(/[^0-9-]/g, 15),
  form: /^(0\d{2,3}-?)?\d{7,8}(-\d{1,4})?$/,
};

/** By the server's number for the type. Other types take any text. */
export const numberForms: Record<number, NumberForm | undefined> = {
  1: {
    keyboard: 'tel',
    clean: (text, caret) => kept(/\D/g, 11)(plainTel(text), caret),
    form: /^1[3-9]\d{9}$/,
  },
  2: landline,
  3: {
    keyboard: 'email',
    clean: kept(/[^a-zA-Z0-9@._-]/g, 50),
    form: /^[a-zA-Z0-9._%+-]+@[a-zA-Z0-9.-]+\.[a-zA-Z]{2,}$/,
  },
  4: landline,
  5: { keyboard: 'tel', clean: kept(/\D/g, 11), form: /^[1-9]\d{4,10}$/ },
};

/** The message for the first number with a wrong format. Empty numbers are not checked. */
export function contactProblem(ways: readonly ContactWay[]): string | undefined {
  const wrong = ways.findIndex(({ contactType, contactNumber }) => {
    const number = contactNumber.trim();
    return number && numberForms[contactType ?? 0]?.form.test(number) === false;
  });
  return wrong < 0 ? undefined : `联系人信息${wrong + 1}，${ways[wrong]!.contactTypeName}格式不正确`;
}

export const contactData = (ways: readonly ContactWay[]) =>
  ways.map(({ contactType, contactNumber }) => ({ contactType, contactNumber }));
