const { measureInWindow } = require('@react-native/jest-preset/jest/MockNativeMethods').default;

/** Where on the screen everything stands that asks for its place. */
export const drawnAt = (top: number, width: number): void =>
  measureInWindow.mockImplementation((tell: (...place: number[]) => void) =>
    tell(0, top, width, 40),
  );
