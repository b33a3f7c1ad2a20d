import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Stack } from '../layout/Arrange';
import { ScreenContainer } from '../layout/ScreenContainer';

/** The page of an applicant: one column that scrolls. */
export const ApplicantPage = ({ children, testID }: { children: ReactNode; testID?: string }) => (
  <ScreenContainer>
    <Stack testID={testID} gap={5} style={styles.column}>
      {children}
    </Stack>
  </ScreenContainer>
);

const styles = StyleSheet.create({
  column: { width: '100%', maxWidth: 640, alignSelf: 'center' },
});
