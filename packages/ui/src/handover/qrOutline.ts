import qrcode from 'qrcode-generator';
import { utf8Encode } from '../offline/utf8';

/** The generator takes each character for one byte. */
const asBytes = (text: string) => Array.from(utf8Encode(text), (byte) => String.fromCharCode(byte));

/** The dark squares of a text's QR symbol, as an outline with sides of 1, and how many fit in a row. */
export function qrOutline(text: string) {
  const symbol = qrcode(0, 'M');
  symbol.addData(asBytes(text).join(''));
  symbol.make();
  const modules = symbol.getModuleCount();
  let outline = '';
  for (let row = 0; row < modules; row++) {
    for (let start = 0; start < modules; start++) {
      if (!symbol.isDark(row, start)) continue;
      let end = start + 1;
      while (end < modules && symbol.isDark(row, end)) end++;
      outline += `M${start} ${row}h${end - start}v1h${start - end}z`;
      start = end;
    }
  }
  return { modules, outline };
}
