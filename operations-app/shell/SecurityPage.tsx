import './start/accountKitSetup';
import { AccountNavProvider, TOKENS, VemoraPasswordSecurity } from '@vemora/ui';
import { ScrollView, StyleSheet } from 'react-native';

const nothing = () => {};

/** The account kit's "Sign-in & security" settings, which lead nowhere but back. */
export const SecurityPage = ({ goBack }: { goBack: () => void }) => (
  <ScrollView contentContainerStyle={styles.column} keyboardShouldPersistTaps="handled">
    <AccountNavProvider
      value={{ nav: { navigate: nothing, replace: nothing, goBack }, login: nothing }}
    >
      <VemoraPasswordSecurity />
    </AccountNavProvider>
  </ScrollView>
);

const styles = StyleSheet.create({
  column: {
    width: '100%',
    maxWidth: 640,
    alignSelf: 'center',
    padding: TOKENS.space[4],
    paddingBottom: TOKENS.space[6],
  },
});
