import { pickedPhoto } from './photoPicker';

jest.unmock('./photoPicker');

test.each([
  ['/9j/4AAQ', 'image/webp', 'image/jpeg'],
  ['iVBORw0K', 'image/png', 'image/png'],
  ['/9j/4AAQ', undefined, 'image/jpeg'],
])('a photo %s from a file of type %s is told as %s', (base64, mimeType, mediaType) => {
  expect(pickedPhoto({ base64, mimeType })).toEqual({ base64, mediaType });
});
