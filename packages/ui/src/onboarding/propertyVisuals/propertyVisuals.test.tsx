import { fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { Icon } from '../../icons/Icon';
import { PropertyVisual } from './PropertyVisual';
import { propertyVisualKey } from './propertyPictures';

test.each([
  ['PAPER_DEED_PLAN', true],
  ['AGENT', false],
  ['', false],
  ['constructor', false],
  [undefined, false],
])('%p has a picture: %p', (key, has) => {
  expect(propertyVisualKey(key)).toBe(has);
});

test('an icon stands in for a picture that is unknown or failed, until another is asked for', () => {
  const icons = () => screen.UNSAFE_queryAllByType(Icon).map(({ props }) => props.name);
  const { rerender } = render(<PropertyVisual visual="AGENT" fallback="handshake" />);
  expect(icons()).toEqual(['handshake']);
  rerender(<PropertyVisual visual="HOUSE" />);
  expect(icons()).toEqual([]);
  fireEvent(screen.UNSAFE_getByType(Image), 'error');
  expect(icons()).toEqual(['home']);
  rerender(<PropertyVisual visual="ESTATE" />);
  rerender(<PropertyVisual visual="HOUSE" />);
  expect(icons()).toEqual([]);
});
