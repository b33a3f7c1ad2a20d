const FOLDING_SEGMENT = /^(\.|%2e){1,2}$/i;

/**
 * Refuses a path that would be asked for under another address than it seems: without its leading
 * slash or with two it can name another host, and "." and ".." segments, encoded or not, are folded
 * away before it is sent.
 */
export function refuseMisleadingPath(path: string): void {
  // Addresses are read without tabs and line ends, and with "\" as "/".
  const [beforeQuery = ''] = path.replace(/[\t\r\n]/g, '').split(/[?#]/, 1);
  const [start, first, ...further] = beforeQuery.split(/[/\\]/);
  const leadsAway = start !== '' || first === undefined || (first === '' && further.length > 0);
  if (leadsAway || [first, ...further].some((segment) => FOLDING_SEGMENT.test(segment))) {
    throw new Error('This link is not valid.');
  }
}
