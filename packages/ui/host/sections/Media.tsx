/*
 * Shows pictures when they load, fail or are missing, and below them a search through a tree of
 * categories. The search reports the chosen category, and its name is written underneath.
 */
import { useState } from 'react';
import { ThemedText } from '../../src/components/Text';
import { Icon } from '../../src/icons/Icon';
import { Row, Stack } from '../../src/layout/Arrange';
import { CategoryPicture } from '../../src/media/CategoryPicture';
import { CategorySearch } from '../../src/media/CategorySearch';
import { RemoteImage } from '../../src/media/RemoteImage';
import { MediaPlaceholder } from '../../src/states/MediaPlaceholder';
import { Example } from '../Example';

const SQUARE = { width: 120, height: 120 };
/**
 * A picture within the address itself, so it loads without a request. In contrast, the failed
 * example asks for a path and is given a placeholder to fall back on.
 */
const PICTURE =
  'data:image/svg+xml;utf8,<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"><circle cx="4" cy="4" r="4" fill="teal"/></svg>';

/**
 * Branches of different depth: Food, Fruit, Mangoes is three levels, Phones has two, and Fish is a
 * leaf on the second. Only Mangoes has a picture, so the others show what a category without one
 * looks like.
 */
const CATEGORIES = [
  {
    id: 'food',
    name: 'Food',
    children: [
      {
        id: 'fruit',
        name: 'Fruit',
        children: [{ id: 'mango', name: 'Mangoes', image_url: PICTURE }],
      },
      { id: 'fish', name: 'Fish' },
    ],
  },
  { id: 'phones', name: 'Phones', children: [{ id: 'phone-cases', name: 'Phone cases' }] },
];

export function Media() {
  // Holds the text to show and not the category: the opening sentence is simply replaced by a
  // name, such as Mangoes.
  const [chosen, setChosen] = useState('Nothing chosen yet');
  return (
    <Stack>
      <Row wrap>
        <Example title="Loaded">
          <RemoteImage uri={PICTURE} style={SQUARE} />
        </Example>
        <Example title="Failed" width={120}>
          <RemoteImage uri="/missing" style={SQUARE} fallback={<MediaPlaceholder height={120} />} />
        </Example>
        <Example title="A category without a picture">
          <CategoryPicture
            node={{ id: 'fish', name: 'Fish' }}
            style={SQUARE}
            fallback={<Icon name="image-off" />}
          />
        </Example>
      </Row>
      <CategorySearch roots={CATEGORIES} onSelect={({ name }) => setChosen(name)} />
      <ThemedText>{chosen}</ThemedText>
    </Stack>
  );
}
