/** Screen readers notice a live region that changes: only iOS has to be told. */
export const useAnnouncement = (_text: string | null | undefined): void => {};
