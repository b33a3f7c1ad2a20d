import { colorMix } from './colorMix';
import { contrastRatio, meetsAA, pickAccessibleTextColor } from './contrast';
import {
  customerTheme,
  deliveryPartnersTheme,
  merchantsTheme,
  operationsTheme,
  statusColors,
  tintBackground,
  tintForeground,
} from './themes';

test.each([
  ['#00A896', 80, '#000000', '#008678'],
  ['#00A896', 55, 'white', '#73cfc5'],
  ['#ABCDEF', 100, '#000000', '#abcdef'],
  ['#ABCDEF', 0, 'black', '#000000'],
  ['abc', 50, '#112233', colorMix('#aabbcc', 50, '112233')],
])('%s at %s%% over %s is %s', (first, percent, second, mixed) => {
  expect(colorMix(first, percent, second)).toBe(mixed);
});

test('contrast follows the accessibility rule, either way round', () => {
  expect(contrastRatio('#1E2528', '#1E2528')).toBe(1);
  expect(contrastRatio('#1E2528', '#ffffff')).toBeCloseTo(15.55, 1);
  expect(contrastRatio('#ffffff', '#1E2528')).toBe(contrastRatio('#1E2528', '#ffffff'));
  expect(meetsAA('#888888', '#ffffff')).toBe(false);
  expect(meetsAA('#888888', '#ffffff', true)).toBe(true);
  expect(pickAccessibleTextColor('#808080', ['#123', '#112233'])).toBe('#123');
});

test('themes derive readable colours, the dark one too', () => {
  expect(operationsTheme).toMatchObject({
    border: '#d0d0cc',
    neutralBg: '#e6e4e0',
    elevated: '#f7f6f1',
    textMuted: '#6c7070',
    onPrimaryAction: '#1E2528',
    onAlert: '#1E2528',
  });
  expect(deliveryPartnersTheme).toMatchObject({
    border: '#454a4c',
    elevated: '#2c3235',
    textMuted: '#a9aaa8',
    chromeAccent: '#008678',
  });
  expect(customerTheme.chromeAccent).toBe('#73cfc5');
  expect(merchantsTheme).toEqual({ ...operationsTheme, brand: 'merchants' });
});

test('tones and tints of the operations theme', () => {
  expect(statusColors(operationsTheme, 'success')).toEqual({
    solid: '#1E9E5A',
    fg: '#1e6844',
    bg: '#ddebde',
    border: '#a0d2b4',
  });
  expect(statusColors(operationsTheme, 'error')).toEqual(statusColors(operationsTheme, 'alert'));
  expect(statusColors(operationsTheme, 'neutral').fg).toBe(operationsTheme.text);
  expect(tintForeground(operationsTheme.primaryAction, operationsTheme)).toBe('#0d6d65');
  expect(tintBackground(operationsTheme.alert, operationsTheme)).toBe('#f8dfd5');
});
