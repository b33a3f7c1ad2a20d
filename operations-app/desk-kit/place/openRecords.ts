/** What each screen of the stack has open, as its title names it, by the key of its route. */
const records = new Map<string, string>();

export const openRecordOn = (screen: string): string | undefined => records.get(screen);

export function noteOpenRecord(screen: string, record: string): () => void {
  records.set(screen, record);
  return () => {
    if (records.get(screen) === record) records.delete(screen);
  };
}
