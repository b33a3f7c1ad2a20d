import { createContext, type ReactNode, useContext } from 'react';
import { View } from 'react-native';

const RecordName = createContext<string | undefined>(undefined);

/**
 * Names the record that everything inside is about: what a write came to is told with it away from its button, and
 * screen readers say it before the buttons and fields, which sound alike for all records.
 */
export const NamedRecord = ({ name, children }: { name?: string | null; children: ReactNode }) => (
  <RecordName value={name ?? undefined}>
    <View role="group" aria-label={name ?? undefined} style={{ display: 'contents' }}>
      {children}
    </View>
  </RecordName>
);

export const useRecordName = () => useContext(RecordName);
