/** @jest-environment jsdom */
import { act, renderHook } from '@testing-library/react-native';
import { createElement, type PropsWithChildren } from 'react';
import { ScreenInFront } from '../layout/screenInFront';

const Behind = (props: PropsWithChildren) =>
  createElement(ScreenInFront, { value: false, ...props });

test('what comes up on the shown screen is read out in a region that stood there before', async () => {
  const made = jest.spyOn(Element.prototype, 'attachShadow');
  const { useAnnouncement } = await import('./announce.web');
  jest.useFakeTimers();
  renderHook(() => useAnnouncement('Updated at noon.'), { wrapper: Behind });
  renderHook(() => useAnnouncement('Saved.'));
  const region: ShadowRoot = made.mock.results[0]?.value;
  expect([region.host.isConnected, region.textContent]).toEqual([true, '']);
  act(() => jest.advanceTimersByTime(1_000));
  expect(region.textContent).toBe('Saved.');
  act(() => jest.advanceTimersByTime(5_000));
  expect([region.host.isConnected, region.textContent]).toEqual([true, '']);
  jest.useRealTimers();
});
