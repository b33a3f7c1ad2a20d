import { percentText } from '../shared/percentText';
import { rateToSend } from './typedRate';

test.each([
  [0, '0.000000', '0%'],
  [0.0000001, '0.000000', '0%'],
  [12.5, '0.125000', '12.5%'],
  [12.345678, '0.123457', '12.3457%'],
  [1.00005, '0.010001', '1.0001%'],
  [50, '0.500000', '50%'],
])('%f percent is sent as %s and shown as %s', (typed, sent, shown) => {
  expect(rateToSend(typed)).toBe(sent);
  expect(percentText(sent)).toBe(shown);
});
