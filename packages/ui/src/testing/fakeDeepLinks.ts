type Listener = (link: string) => void;

let listener: Listener | undefined;

/** Stands for the device's deep links in tests: `arrive` brings one in. */
export const fakeDeepLinks = {
  startingLink: jest.fn(async (): Promise<string | null> => null),
  onDeepLink: (added: Listener) => {
    listener = added;
    return () => {};
  },
  arrive: (link: string) => listener?.(link),
};
