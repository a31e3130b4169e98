import { expect, test } from 'vitest';
import { modelIn, systemIn } from './device';

test.each([
  ['Mozilla/5.0 (Linux; Android 14; 23127PN0CC) AppleWebKit/537.36 Chrome/111.0', '23127PN0CC', 'Android14'],
  ['Mozilla/5.0 (Linux; Android 10; K) AppleWebKit/537.36 Chrome/124.0', 'Android', 'Android10'],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 16_4 like Mac OS X) Safari/604.1', 'iPhone', 'iPhone OS16.4'],
  ['', 'Browser', 'Browser'],
])('%s', (agent, model, system) => {
  expect(modelIn(agent)).toBe(model);
  expect(systemIn(agent)).toBe(system);
});
