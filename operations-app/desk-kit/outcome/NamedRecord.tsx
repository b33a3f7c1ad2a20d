import { createContext, type ReactNode, useContext } from 'react';

const RecordName = createContext<string | undefined>(undefined);

/** Names the record that everything inside is about: what a write came to is told with it away from its button. */
export const NamedRecord = ({ name, children }: { name?: string | null; children: ReactNode }) => (
  <RecordName value={name ?? undefined}>{children}</RecordName>
);

export const useRecordName = () => useContext(RecordName);
