import { render, screen } from '@testing-library/react-native';
import { StyleSheet, View } from 'react-native';
import { Grid } from '../layout/Grid';
import { StatCard } from './StatCard';

test.each([
  [undefined, 'Late—'],
  ['', 'Late—'],
  [0, 'Late0'],
  ['UGX 5,000', 'LateUGX 5,000'],
])('a value of %p', (value, text) => {
  render(<StatCard label="Late" value={value} testID="card" />);
  expect(screen.getByTestId('card')).toHaveTextContent(text);
});

test('only an alert has its stripe, and only outside a grid a card has a width of its own', () => {
  render(
    <>
      <StatCard label="Fine" tone="healthy" testID="fine" />
      <Grid>
        <StatCard label="Late" tone="alert" testID="late" />
      </Grid>
    </>,
  );
  const [fine, late] = ['fine', 'late'].map((id) => screen.getByTestId(id));
  const blocks = (card: typeof late) => card?.findAllByType(View).length ?? 0;
  expect(blocks(late)).toBe(blocks(fine) + 1);
  expect(StyleSheet.flatten(fine?.props.style).minWidth).toBe(168);
  expect(StyleSheet.flatten(late?.props.style).minWidth).toBeUndefined();
});
