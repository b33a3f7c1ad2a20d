/*
 * Tests the picker through what a user sees and presses, with fake timers and a device that
 * answers on command. `show` renders a picker and returns the means to change its props, settle
 * its location request or unmount it. Map tests load the tiles by hand before they look at the
 * advice or the button, and again after the map has moved.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { button } from '../testing/screenSteps';
import { setMapboxPublicToken } from './mapToken';
import { PlacePicker, type PlacePickerProps } from './PlacePicker';
import type { PlacePoint } from './placePoint';

const KAMPALA = { latitude: 0.3136, longitude: 32.5811 };
/**
 * The wording while a map can be had; without one the picker gives other advice.
 */
const NOT_FOUND = 'Could not find you. Try again or choose on map.';

beforeEach(() => {
  jest.useFakeTimers();
  // The `pk.` prefix makes the token count as public, so the picker offers its map unless a test
  // passes another token.
  setMapboxPublicToken('pk.test');
});
afterEach(() => jest.useRealTimers());

const press = (name: string) => fireEvent.press(button(name));

/** A picker whose device answers when the test says so. */
function show(props: Partial<PlacePickerProps> = {}) {
  const onChange = jest.fn();
  // Does nothing until `locate` has been called, because only then is there a promise to settle.
  let answer: (point: unknown) => void = () => {};
  const locate = jest.fn(
    () =>
      new Promise<PlacePoint>((resolve) => {
        // Each call of `locate` replaces this, so `answer` settles the latest request.
        answer = resolve as typeof answer;
      }),
  );
  // `more` is spread last and so wins over the handlers above and the props given to `show`.
  const picker = (more: Partial<PlacePickerProps> = {}) => (
    <PlacePicker onChange={onChange} locate={locate} {...props} {...more} />
  );
  const { rerender, unmount } = render(picker());
  return {
    onChange,
    locate,
    unmount,
    // Keeps the picker's state but not the props of an earlier `give`: each call starts again from
    // those of `show`.
    give: (more: Partial<PlacePickerProps>) => rerender(picker(more)),
    // The async `act` lets the code that awaits the point run on before the test looks at the
    // result.
    answer: (point: unknown) => act(async () => answer(point)),
  };
}

/**
 * Images don't load by themselves in a test. This reaches only the tiles now on screen, so call it
 * again when others may have appeared.
 */
const loadTiles = () => {
  for (const tile of screen.UNSAFE_getAllByType(Image)) fireEvent(tile, 'load');
};
/**
 * Press and release at one position with no move between them, which makes it a tap and not a
 * drag.
 */
const tapMap = () => {
  const nativeEvent = { pageX: 100, pageY: 100, locationX: 100, locationY: 100, touches: [{}] };
  const map = screen.getByTestId('place-picker-map');
  fireEvent(map, 'responderGrant', { nativeEvent });
  fireEvent(map, 'responderRelease', { nativeEvent });
};

describe('asking the device', () => {
  test('its point is handed on as it came, to the handler that stands then', async () => {
    const { onChange, locate, give, answer } = show();
    press('Use my location');
    // A request is already running, so this press must not ask the device again.
    press('Use my location');
    expect(locate).toHaveBeenCalledTimes(1);
    const later = jest.fn();
    // The handler is swapped while the request runs; the answer must go to the new one, which the
    // picker reads from its `latest` ref.
    give({ onChange: later });
    const found = { ...KAMPALA, accuracy: 5 };
    await answer(found);
    expect(later.mock.calls).toEqual([[found, 'GPS']]);
    // The very same object is expected, so fields such as `accuracy` are not lost in a copy.
    expect(later.mock.calls[0][0]).toBe(found);
    expect(onChange).not.toHaveBeenCalled();
    expect(button('Use my location')).toBeEnabled();
  });

  test('after 20 seconds it has failed, whatever comes later', async () => {
    const { onChange, answer } = show();
    press('Use my location');
    // One millisecond short of the limit, so the next step lands exactly on 20,000.
    await act(() => jest.advanceTimersByTimeAsync(19_999));
    expect(screen.queryByText(NOT_FOUND)).toBeNull();
    await act(() => jest.advanceTimersByTimeAsync(1));
    screen.getByText(NOT_FOUND);
    await answer(KAMPALA);
    expect(onChange).not.toHaveBeenCalled();
  });

  test('an impossible point is a failure, told without the map where there is none', async () => {
    // Without the `pk.` prefix this token becomes empty, and as a prop it wins over the valid one
    // set before each test.
    const { onChange, answer } = show({ token: 'not public' });
    screen.getByText('Map not available. Use your location instead.');
    press('Use my location');
    await answer({ latitude: 91, longitude: 0 });
    screen.getByText('Could not find you. Turn on location and try again.');
    expect(onChange).not.toHaveBeenCalled();
  });

  // Three ways to make a request stale: `toggleMap` drops it, the effect on `disabled` clears it,
  // and the cleanup clears it on unmounting.
  test.each<[string, (picker: ReturnType<typeof show>) => void]>([
    ['the map was opened', () => press('Choose on map')],
    [
      'the picker was disabled for a moment',
      ({ give }) => {
        give({ disabled: true });
        // Enabling the picker again must not revive the request that disabling it cleared.
        give({ disabled: false });
      },
    ],
    ['the picker left the screen', ({ unmount }) => unmount()],
  ])('an answer changes nothing after %s', async (_, happen) => {
    const picker = show();
    press('Use my location');
    happen(picker);
    // Taken after the event, so that the comparison shows only what the answer itself changes.
    const before = screen.toJSON();
    await picker.answer(KAMPALA);
    expect(picker.onChange).not.toHaveBeenCalled();
    expect(screen.toJSON()).toEqual(before);
  });

  test('nor after a place was marked meanwhile', async () => {
    const { onChange, answer } = show({ value: KAMPALA });
    press('Choose on map');
    loadTiles();
    // Asked only after the map is open, because opening it would drop the request by itself.
    press('Use my location');
    tapMap();
    expect(button('Use my location')).toBeEnabled();
    // An impossible point would show the failure message if the request were still alive, so its
    // absence proves that marking dropped it.
    await answer({ latitude: 91, longitude: 0 });
    expect(screen.queryByText(NOT_FOUND)).toBeNull();
    expect(onChange).not.toHaveBeenCalled();
  });
});

describe('marking on the map', () => {
  test('a mark is taken once it can be seen', () => {
    const { onChange } = show({ value: KAMPALA });
    press('Choose on map');
    loadTiles();
    // The place already set is shown but doesn't count as a mark.
    screen.getByText('Tap the map to mark the place.');
    expect(button('Use this place')).toBeDisabled();

    tapMap();
    loadTiles();
    // Two steps take the mark out of sight, which disables the button although the mark is kept.
    press('Move map east');
    press('Move map east');
    loadTiles();
    screen.getByText('Show the marked place or tap another place.');
    expect(button('Use this place')).toBeDisabled();
    press('Show the marked place');
    loadTiles();
    screen.getByText('Is the red mark in the right place?');
    press('Use this place');
    expect(onChange).toHaveBeenCalledWith(
      { latitude: expect.any(Number), longitude: expect.any(Number) },
      'PIN_DROP',
    );
    expect(screen.queryByText('Where is the place?')).toBeNull();
    // Choosing closed the map and unmounted it, so it opens again without the old mark.
    press('Choose on map');
    screen.getByText('Tap the map to mark the place.');
  });

  test('a disabled picker takes no marks', () => {
    const { give } = show({ value: KAMPALA });
    press('Choose on map');
    give({ disabled: true });
    loadTiles();
    // While disabled the map gets no `onChange` and presents itself as a mere picture.
    expect(screen.getByTestId('place-picker-map').props.accessibilityRole).toBe('image');
    expect(button('Cancel map')).toBeDisabled();
  });
});

// A label of blanks is trimmed to nothing and gives way to the default text; without a place
// neither is shown.
test('what says that a place is set is never blank', () => {
  const { give } = show({ value: KAMPALA, selectedLabel: '  ' });
  screen.getByText('Place selected');
  give({ value: null });
  expect(screen.queryByText('Place selected')).toBeNull();
});
