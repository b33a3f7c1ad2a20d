import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { press } from '../../testing/screenSteps';
import { configureFileLinks } from '../fileLinks';
import type { ChatPhoto } from './chatPhoto';
import { MessagePhotos } from './MessagePhotos';
import { fullSizeSide } from './photoSize';

const PHOTOS: ChatPhoto[] = [
  { photo_id: 'a', url: '/files/a' },
  { photo_id: 'b', url: '/files/b', taken_down: true },
  { photo_id: 'c', url: '' },
];
const openFirst = () => fireEvent.press(screen.getByLabelText('Photo 1 of 3. Open'));
const fullSize = () => screen.getByLabelText('Photo, full size');

beforeEach(() => configureFileLinks((address) => `https://service.test${address}`));
afterEach(() => configureFileLinks((address) => address));

test('a photo opens, and closes by itself once it is taken down', () => {
  const { rerender } = render(<MessagePhotos photos={PHOTOS} mine />);
  expect(screen.getByText('Photo removed by Vemora')).toBeOnTheScreen();
  expect(screen.getByText('Photo unavailable')).toBeOnTheScreen();
  openFirst();
  expect(fullSize()).toHaveProp('source', { uri: 'https://service.test/files/a' });
  expect(screen.queryByRole('button', { name: 'Report photo' })).not.toBeOnTheScreen();
  rerender(<MessagePhotos photos={[{ photo_id: 'a', url: '/files/a', taken_down: true }]} mine />);
  expect(screen.queryByTestId('chat-photo-viewer')).not.toBeOnTheScreen();
});

test('a photo that does not load can be asked for anew', async () => {
  const onRefresh = jest.fn(async (_id: string) => {});
  onRefresh.mockRejectedValueOnce(new Error('Gone'));
  render(<MessagePhotos photos={PHOTOS} mine onRefresh={onRefresh} />);
  openFirst();
  fireEvent(fullSize(), 'error');
  await press('Reload photo');
  expect(screen.getByText(/^Could not reload this photo/)).toBeOnTheScreen();
  await press('Reload photo');
  expect(fullSize()).toBeOnTheScreen();
  expect(onRefresh).toHaveBeenCalledWith('a');
});

test('a small photo that did not come says so, and is tried again after a look at it', async () => {
  render(<MessagePhotos photos={PHOTOS} mine />);
  const small = () => screen.getByTestId('chat-photo-a').findByType(Image);
  fireEvent(small(), 'error');
  expect(screen.getByText(/^Not loaded/)).toBeOnTheScreen();
  openFirst();
  await press('Close');
  expect(screen.queryByText(/^Not loaded/)).toBeNull();
  expect(small().props.source).toEqual({ uri: 'https://service.test/files/a' });
});

test("somebody else's photo can be reported, and a failure says so", async () => {
  const onReport = jest.fn(async (_id: string, _reason: string) => {});
  onReport.mockRejectedValueOnce(new Error(''));
  render(<MessagePhotos photos={PHOTOS} mine={false} onReport={onReport} />);
  openFirst();
  await press('Report photo');
  fireEvent.changeText(screen.getByTestId('chat-photo-report-reason'), ' Rude ');
  // A second look at the photo costs nothing that was written.
  await press('Cancel');
  await press('Report photo');
  const send = () =>
    act(async () => {
      fireEvent.press(screen.getByTestId('chat-photo-report-send'));
    });
  await send();
  expect(screen.getByText('The report was not sent. Try again.')).toBeOnTheScreen();
  await send();
  expect(onReport).toHaveBeenLastCalledWith('a', 'Rude');
  expect(screen.getByText('Reported. Vemora staff will look at this photo.')).toBeOnTheScreen();
});

test('a report on its way is not sent again from a form that was closed and opened meanwhile', async () => {
  const onReport = jest.fn(() => new Promise(() => {}));
  render(<MessagePhotos photos={PHOTOS} mine={false} onReport={onReport} />);
  openFirst();
  await press('Report photo');
  const send = () => fireEvent.press(screen.getByTestId('chat-photo-report-send'));
  send();
  await press('Cancel');
  await press('Report photo');
  send();
  expect(onReport).toHaveBeenCalledTimes(1);
});

test.each([
  [390, 844, 374],
  [300, 320, 200],
  [2000, 2000, 900],
])('in a window of %d by %d a photo has a side of %d', (width, height, side) => {
  expect(fullSizeSide({ width, height })).toBe(side);
});
