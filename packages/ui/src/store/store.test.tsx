/*
 * Checks the picker by what is on the screen, with a mock that records the choices, and checks the
 * unit names by themselves. The mock feeds no choice back, so the value stays "bale" until the
 * test renders again.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { button } from '../testing/screenSteps';
import { TradeUnitPicker } from './TradeUnitPicker';
import { TRADE_UNITS, tradeUnitLabel } from './tradeUnits';

/**
 * Follows the order of TRADE_UNITS, so the comparisons below tell which tiles are there, not how
 * they are arranged.
 */
const shown = () => TRADE_UNITS.filter((unit) => screen.queryByTestId(`trade-unit-picker-${unit}`));

test('a seller chooses a common unit, or one of all', () => {
  const choose = jest.fn();
  const { rerender } = render(<TradeUnitPicker value="bale" onChange={choose} />);
  expect(shown()).toEqual(
    TRADE_UNITS.filter((unit) =>
      ['BALE', 'BOX', 'CARTON', 'SACK', 'CRATE', 'DOZEN', 'KG', 'LITRE'].includes(unit),
    ),
  );
  expect(button('Bale')).toBeSelected();
  fireEvent.press(button('Crate'));
  fireEvent.press(button('One stock item'));
  expect(choose.mock.calls).toEqual([['CRATE'], ['']]);

  fireEvent.press(button('More ways to sell'));
  expect(shown()).toEqual(TRADE_UNITS);
  fireEvent.press(button('Show fewer choices'));

  rerender(<TradeUnitPicker value="" onChange={choose} disabled />);
  expect(screen.queryByText('Selected')).toBeNull();
  // BOX still has its tile, but a disabled one, so the count stays at two.
  fireEvent.press(button('Box'));
  expect(choose).toHaveBeenCalledTimes(2);
});

test('units are called as people write them', () => {
  expect((['KG', 'LITRE', 'METRE', 'BUNDLE'] as const).map(tradeUnitLabel)).toEqual([
    'kg',
    'Litre',
    'Metre',
    'Bundle',
  ]);
});
