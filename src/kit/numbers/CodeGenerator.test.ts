import { expect, test } from 'vitest';
import { CodeGenerator, type GeneratedCode } from './CodeGenerator';

test('a numbering rule is told those values that it names', () => {
  const values = { CustomerNo: 'KH001', ManagerNameLetter: '', Date: '20260501' };
  const rule = (...codes: string[]) => ({ fields: [{}, ...codes.map(fieldCode => ({ fieldCode }))] });
  const given = (code: GeneratedCode) => CodeGenerator.generateNewFields(code, values);
  expect(given(rule('ManagerNameLetter', 'CustomerNo', 'Unknown'))).toEqual({
    ManagerNameLetter: '',
    CustomerNo: 'KH001',
  });
  expect(given({})).toEqual({});
  expect(given({ fields: null })).toEqual({});
});
