const openCounts = new Map<string, number>();

export const isJournalOpen = (id: string): boolean => openCounts.has(id);

/** Notes that a chat is on screen, which then sends its messages itself. Gives the way to end that. */
export function registerOpenJournal(id: string): () => void {
  openCounts.set(id, (openCounts.get(id) ?? 0) + 1);
  return () => {
    const left = (openCounts.get(id) ?? 0) - 1;
    if (left > 0) openCounts.set(id, left);
    else openCounts.delete(id);
  };
}
