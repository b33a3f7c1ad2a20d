import { screen } from '@testing-library/react-native';

const native = require('@react-native/jest-preset/jest/MockNativeMethods').default;

/** Phones and browsers tell which of two things comes first on the screen. */
native.compareDocumentPosition = function (this: unknown, other: unknown): number {
  const [first] = screen.UNSAFE_root.findAll(({ instance }: { instance: unknown }) =>
    [this, other].includes(instance),
  );
  return this !== other && first?.instance === this ? 4 : 2;
};
