/** What each screen of the stack has open, as its title names it, by the key of its route. */
const records = new Map<string, string>();

export const openRecordOn = (screen: string): string | undefined => records.get(screen);

export function noteOpenRecord(screen: string, record: string): () => void {
  records.set(screen, record);
  return () => {
    if (records.get(screen) === record) records.delete(screen);
  };
}

const tabs = new Map<string, string | undefined>();

/** The tab that stands open, also where the address doesn't name it since it is the first. */
export const openTabOn = (screen: string): string | undefined => tabs.get(screen);

/** While drawing: what stands in the tab asks for it in the same moment. */
export const noteOpenTab = (screen: string, tab: string | undefined): void => {
  tabs.set(screen, tab);
};
