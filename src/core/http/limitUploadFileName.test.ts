import { expect, test } from 'vitest';
import { limitUploadFileName } from './limitUploadFileName';

const long = 'x'.repeat(60);

test.each([
  [`${'x'.repeat(46)}.pdf`, `${'x'.repeat(46)}.pdf`],
  [`${'x'.repeat(47)}.pdf`, `${'x'.repeat(46)}.pdf`],
  [long, 'x'.repeat(50)],
  [`.${long}`, `.${'x'.repeat(49)}`],
  [`a.${long}`, `a.${'x'.repeat(48)}`],
  [`${'x'.repeat(45)}📷x.pdf`, `${'x'.repeat(45)}.pdf`],
  ['photos/2024\\a.png', 'a.png'],
])('%s is uploaded as %s', (path, name) => {
  expect(limitUploadFileName(path)).toBe(name);
});
