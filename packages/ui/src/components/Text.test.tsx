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
