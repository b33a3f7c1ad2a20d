import { fireEvent, render, screen } from '@testing-library/react-native';
import { Path } from 'react-native-svg';
import { operationsTheme } from '../theme/themes';
import { GLYPHS } from './glyphs';
import { Icon } from './Icon';
import type { IconName } from './iconNames';
import { ICON_IMAGES } from './pictures';
import { WarningIcon } from './WarningIcon';

const hidden = { includeHiddenElements: true };
const picture = () => screen.queryByTestId('icon-picture', hidden);
const glyph = () => screen.UNSAFE_queryByType(Path)?.props;

test('draws the picture of its name in the text colour, unseen by screen readers', () => {
  render(<Icon name="bell" testID="icon" />);
  expect(picture()).toHaveProp('source', ICON_IMAGES.bell);
  expect(picture()).toHaveProp('tintColor', operationsTheme.text);
  expect(screen.getByTestId('icon', hidden)).toHaveStyle({ width: 20, height: 20 });
  expect(screen.queryByTestId('icon')).toBeNull();
});

test('a label makes it an image for screen readers', () => {
  render(<Icon name="bell" accessibilityLabel="Alerts" />);
  expect(screen.getByRole('image', { name: 'Alerts' })).toBeVisible();
});

test.each([
  ['a filled icon', <Icon key="" name="star" fill="#abc" testID="icon" />, 'star', '#abc'],
  ['an unknown name', <Icon key="" name={'toString' as IconName} testID="icon" />, 'tag', 'none'],
] as const)('%s is a glyph', (_, icon, name, fill) => {
  render(icon);
  expect(picture()).toBeNull();
  expect(glyph()).toMatchObject({ d: GLYPHS[name], stroke: operationsTheme.text, fill });
});

test('a picture that fails gives way to its glyph until the name changes', () => {
  render(<Icon name="bell" testID="icon" />);
  fireEvent(screen.getByTestId('icon-picture', hidden), 'error');
  expect(glyph()).toMatchObject({ d: GLYPHS.bell });
  screen.rerender(<Icon name="bell" testID="icon" color="#123456" />);
  expect(picture()).toBeNull();
  screen.rerender(<Icon name="truck" testID="icon" />);
  expect(picture()).toHaveProp('source', ICON_IMAGES.truck);
});

test('one missing picture makes every icon a glyph', () => {
  jest.isolateModules(() => {
    jest.doMock('./pictures', () => ({ ICON_IMAGES: { ...ICON_IMAGES, flag: undefined } }));
    const fresh = require('./Icon') as typeof import('./Icon');
    const library =
      require('@testing-library/react-native/pure') as typeof import('@testing-library/react-native');
    library.render(<fresh.Icon name="bell" testID="icon" />);
    expect(fresh.ICON_PICTURES_COMPLETE).toBe(false);
    expect(library.screen.getByTestId('icon', hidden)).toBeTruthy();
    expect(library.screen.queryByTestId('icon-picture', hidden)).toBeNull();
  });
});

test('the warning icon has its own size and strokes', () => {
  render(<WarningIcon />);
  expect(screen.getByTestId('warning-icon', hidden)).toHaveStyle({ width: 14, height: 14 });
  expect(screen.getByTestId('warning-icon-picture', hidden)).toHaveProp(
    'source',
    ICON_IMAGES.warning,
  );
});
