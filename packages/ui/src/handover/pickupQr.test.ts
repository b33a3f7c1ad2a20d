import { decodePickupQr, encodePickupQr } from './pickupQr';

const ORDER = 'shop:7:VM-1042';
const good = (pin: string) => ({ ok: true, pin });
const refused = (reason: string) => ({ ok: false, reason });

test.each([
  [encodePickupQr(ORDER, '0482'), 4, good('0482')],
  [encodePickupQr(ORDER, '048213'), 6, good('048213')],
  ['https://vemora.example', 4, refused('NOT_VEMORA')],
  [encodePickupQr(ORDER, '0482').toUpperCase(), 4, refused('NOT_VEMORA')],
  ['vemora-pin:v1:0482', 4, refused('NOT_VEMORA')],
  [encodePickupQr('', '0482'), 4, refused('NOT_VEMORA')],
  [encodePickupQr('VM-9', 'x'), 4, refused('WRONG_ORDER')],
  [encodePickupQr(ORDER, ''), 4, refused('BAD_PIN')],
  [encodePickupQr(ORDER, '048x'), 4, refused('BAD_PIN')],
  [encodePickupQr(ORDER, '048'), 4, refused('BAD_PIN')],
  [encodePickupQr(ORDER, '04821'), 4, refused('BAD_PIN')],
])('%s, with a PIN of %i digits', (text, length, result) => {
  expect(decodePickupQr(text, ORDER, length)).toEqual(result);
});
