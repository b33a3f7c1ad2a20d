/** How often a test is looked at while it waits for something. */
const LOOK_MS = 50;

// A test waits for so many moments in which it could have gone on, not for a time: on a machine that is busy
// with everything else, seconds may pass between two of them.
jest.mock('@testing-library/react-native/build/helpers/timers', () => {
  const timers = jest.requireActual('@testing-library/react-native/build/helpers/timers');
  return {
    ...timers,
    setTimeout(end: () => void, milliseconds: number) {
      const waiting: { next?: unknown } = {};
      let looks = Math.ceil(milliseconds / LOOK_MS);
      const look = () => {
        if (looks-- > 0) waiting.next = timers.setTimeout(look, LOOK_MS);
        else end();
      };
      look();
      return waiting;
    },
    clearTimeout: ({ next }: { next?: unknown }) => timers.clearTimeout(next),
  };
});
jest.mock('@testing-library/react-native', () => {
  const library = jest.requireActual('@testing-library/react-native');
  library.configure({ asyncUtilTimeout: 5000 });
  return library;
});
