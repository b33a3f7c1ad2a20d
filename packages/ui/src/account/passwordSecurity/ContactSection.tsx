import { StyleSheet, View } from 'react-native';
import { Badge } from '../../components/Badge';
import { ThemedText } from '../../components/Text';
import { Icon } from '../../icons/Icon';
import { useTheme } from '../../theme/ThemeProvider';
import { tintForeground } from '../../theme/themes';
import { spacing } from '../../theme/tokens';
import type { SecurityOverview } from '../securitySettingsApi';
import { EmailRow } from './EmailRow';
import { ExtraContacts } from './ExtraContacts';
import { PhoneRow } from './PhoneRow';
import type { Panel, PanelKey } from './panels';
import { Divider, Section } from './Section';

function VerifiedMark() {
  const theme = useTheme();
  const color = tintForeground(theme.chrome, theme);
  return (
    <View style={styles.verified}>
      <Icon name="check-circle" size={16} color={color} />
      <ThemedText variant="label" style={{ color }}>
        Verified
      </ThemedText>
    </View>
  );
}

interface Props {
  contacts: SecurityOverview['contacts'];
  extraContacts: SecurityOverview['extraContacts'];
  panel: (key: PanelKey) => Panel;
}

export function ContactSection({ contacts: { email, whatsapp }, extraContacts, panel }: Props) {
  return (
    <Section title="Contact details">
      <EmailRow
        purpose="change"
        icon="mail"
        title="Email"
        subtitle={email?.destination || 'No email address yet'}
        trailing={email?.verified ? <VerifiedMark /> : <Badge>Not verified</Badge>}
        fieldLabel={email?.destination ? 'New email address' : 'Email address'}
        panel={panel('EMAIL')}
      />
      <Divider />
      <PhoneRow number={whatsapp?.destination} panel={panel('WHATSAPP')} />
      <ExtraContacts contacts={extraContacts ?? []} />
      <Divider />
      <EmailRow
        purpose="add"
        icon="plus"
        title="Add another email address"
        subtitle="Also signs in to your account, once verified"
        fieldLabel="Email address to add"
        panel={panel('ADD_EMAIL')}
      />
    </Section>
  );
}

const styles = StyleSheet.create({
  verified: { flexDirection: 'row', alignItems: 'center', gap: spacing(1) },
});
