import { render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Platform } from 'react-native';
import { isTextOnly, ThemedText } from './Text';

test.each<[string, ReactNode, boolean]>([
  ['nothing', undefined, true],
  ['texts and numbers in nested lists', ['Filter', [' (', [3], ')'], false, null], true],
  ['an element deep in a list', ['Filter', [[<ThemedText key="a">3</ThemedText>]]], false],
  ['a fragment, which the toolkit keeps closed', <>Filter</>, false],
])('isTextOnly: %s', (_case, children, expected) => {
  expect(isTextOnly(children)).toBe(expected);
});

test.each<[ReactNode, string]>([
  ['UGX 6,000 in 2 hours', 'UGX\u00a06,000 in 2 hours'],
  [[121, ' h ', 41, ' min', false], '121\u00a0h 41\u00a0min'],
])('a figure and its unit stay in one line: %j', (text, drawn) => {
  render(<ThemedText testID="figure">{text}</ThemedText>);
  expect(screen.getByTestId('figure').props.children).toBe(drawn);
});

test.each<[string, ReactNode]>([
  ['in one text', 'Aisha\u202e 10% → 5%'],
  ['by a mark that turns only their order', 'Aisha\u2067 10% → 5%'],
  ['beside an element', ['Aisha\u202e', <ThemedText key="fee"> 10% → 5%</ThemedText>]],
])('a name cannot turn the figures behind it: %s', (_case, text) => {
  render(<ThemedText testID="line">{text}</ThemedText>);
  expect(screen.getByTestId('line')).toHaveTextContent('Aisha 10% → 5%');
});

test('titles and headings are headers unless the caller says otherwise', () => {
  render(
    <>
      <ThemedText variant="title">Orders</ThemedText>
      <ThemedText variant="heading" accessibilityRole="text">
        Late
      </ThemedText>
      <ThemedText>Body</ThemedText>
    </>,
  );
  expect(screen.getAllByRole('header')).toEqual([screen.getByText('Orders')]);
});

test('a text that is a live region is one on Android too', () => {
  const system = jest.replaceProperty(Platform, 'OS', 'android');
  render(<ThemedText aria-live="polite">Loading</ThemedText>);
  expect(screen.getByText('Loading').props.accessibilityLiveRegion).toBe('polite');
  system.restore();
});
