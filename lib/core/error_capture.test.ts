import { expect, test } from 'vitest';
import { isLostConnection } from './error_capture.ts';

test.each([
  ['Failed to fetch', true],
  ['Failed to fetch dynamically imported module: https://app.example/assets/page.js', true],
  ['NetworkError when attempting to fetch resource.', true],
  ['error loading dynamically imported module: https://app.example/assets/page.js', true],
  ['Load failed', true],
  ['Importing a module script failed.', true],
  ['The network connection was lost.', true],
  ['The Internet connection appears to be offline.', true],
  ['onFetch is not a function', false],
  ["Cannot read properties of undefined (reading 'network')", false],
  ["undefined is not an object (evaluating 'importing.length')", false],
])('%s: a lost connection is %s', (message, lost) => {
  expect(isLostConnection(new TypeError(message))).toBe(lost);
});
