import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image, Text } from 'react-native';
import { CategoryPicture } from './CategoryPicture';
import { CategoryPicturesProvider } from './CategoryPicturesProvider';
import { categoryPicturePlan } from './categoryPicturePlan';
import { RemoteImage, type RemoteImageProps } from './RemoteImage';

const BASE = 'https://service.test/';
const images = () => screen.UNSAFE_queryAllByType(Image);
const addresses = () => images().map(({ props }) => props.source.uri ?? props.source);
const failImage = (index = 0) => {
  const image = images()[index];
  if (image) fireEvent(image, 'error');
};
const NO_PICTURE = <Text>No picture</Text>;

test.each<[RemoteImageProps, string | undefined]>([
  [{ uri: ' /files/1.jpg ' }, 'https://service.test/files/1.jpg'],
  [{ uri: '//cdn.test/1.jpg' }, '//cdn.test/1.jpg'],
  [{ uri: ' ', fallbackUri: 'https://cdn.test/2.jpg' }, 'https://cdn.test/2.jpg'],
  [{ uri: '' }, undefined],
])('%p loads %s', (properties, address) => {
  render(<RemoteImage {...properties} baseUrl={BASE} fallback={NO_PICTURE} />);
  expect(addresses()).toEqual(address ? [address] : []);
  expect(screen.queryByText('No picture') === null).toBe(address !== undefined);
});

test('a late or repeated failure report skips no address', () => {
  const picture = (retryKey: number, uri = '/1.jpg') => (
    <RemoteImage uri={uri} fallbackUri="/2.jpg" fallback={NO_PICTURE} retryKey={retryKey} />
  );
  render(picture(1));
  const reportFirst = images()[0]?.props.onError;
  act(() => reportFirst());
  act(() => reportFirst());
  expect(addresses()).toEqual(['/2.jpg']);
  failImage();
  expect(screen.getByText('No picture')).toBeOnTheScreen();

  screen.rerender(picture(2));
  expect(addresses()).toEqual(['/1.jpg']);
  screen.rerender(picture(2, '/3.jpg'));
  act(() => reportFirst());
  expect(addresses()).toEqual(['/3.jpg']);
});

test('two equal addresses are tried once', () => {
  render(<RemoteImage uri="/1.jpg" fallbackUri="/1.jpg " fallback={NO_PICTURE} />);
  failImage();
  expect(screen.getByText('No picture')).toBeOnTheScreen();
});

test.each([
  ['own', 'second', 'standard', false, { primary: '>own', fallback: '>second' }],
  [' ', 'second', 'standard', false, { primary: '>standard', fallback: '>second' }],
  [null, 'second', undefined, false, { primary: '>second', fallback: '>second' }],
  ['own', null, 'standard', false, { primary: '>own', fallback: '>standard' }],
  ['own', 'second', 'standard', true, { primary: '>own' }],
  ['standard', 'second', 'standard', true, {}],
  ['own', 'second', undefined, true, { primary: '>own', fallback: '>second' }],
  [null, null, null, false, {}],
])('plan for %s, %s, %s, device picture %s', (image, fallback, standard, onDevice, plan) => {
  expect(categoryPicturePlan(image, fallback, standard, onDevice, (path) => `>${path}`)).toEqual(
    plan,
  );
});

test('a packaged picture gives way to the remote ones when it fails, category by category', () => {
  const picture = (id: string, image_url?: string) => (
    <CategoryPicturesProvider
      lookup={() => ({ source: 7, defaultPath: '/default.png' })}
      baseUrl={() => BASE}
    >
      <CategoryPicture node={{ id, name: 'Phones', image_url }} fallback={NO_PICTURE} />
    </CategoryPicturesProvider>
  );
  render(picture('phones', '/default.png'));
  expect(addresses()).toEqual([7]);
  failImage();
  expect(addresses()).toEqual(['https://service.test/default.png']);
  failImage();
  expect(screen.getByText('No picture')).toBeOnTheScreen();

  screen.rerender(picture('shoes', '/own.png'));
  expect(addresses()).toEqual([7, 'https://service.test/own.png']);
  failImage(1);
  expect(addresses()).toEqual([7]);
  expect(screen.queryByText('No picture')).toBeNull();
});
