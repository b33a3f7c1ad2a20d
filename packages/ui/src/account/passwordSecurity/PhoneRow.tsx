import { useState } from 'react';
import { Button } from '../../components/Button';
import { securitySettingsApi } from '../securitySettingsApi';
import { ContactRow } from './ContactRow';
import type { Panel } from './panels';
import { useOverviewRefresh } from './securityOverview';
import { useChange } from './useChange';

interface Props {
  /** The account's phone number. */
  number: string | null | undefined;
  panel: Panel;
}

export function PhoneRow({ number, panel }: Props) {
  const [typed, setTyped] = useState('');
  const { busy, outcome, change } = useChange();
  const refresh = useOverviewRefresh();
  const wanted = typed.trim();

  const save = () =>
    change(
      async () => {
        await securitySettingsApi.confirmContact('WHATSAPP', wanted, '');
        setTyped('');
        refresh(({ contacts }) => ({
          contacts: { ...contacts, whatsapp: { ...contacts.whatsapp, destination: wanted } },
        }));
      },
      () => (wanted ? 'Phone number saved.' : 'Phone number removed.'),
    );

  return (
    <ContactRow
      icon="message"
      title="Phone number"
      subtitle={number || 'Optional - not added'}
      panel={panel}
      explanation="A phone number is optional. It is saved as you type it - we never send a WhatsApp or SMS code to it, and it is not used to sign in."
      outcome={outcome}
      field={{
        label: 'Phone number',
        placeholder: '+256 701 234 567',
        keyboardType: 'phone-pad',
        autoComplete: 'tel',
        value: typed,
        onChangeText: setTyped,
        editable: !busy,
        onSubmitEditing: () => {
          if (wanted) save();
        },
      }}
    >
      <Button variant="secondary" loading={busy} disabled={!wanted && !number} onPress={save}>
        {!wanted && number ? 'Remove number' : 'Save number'}
      </Button>
    </ContactRow>
  );
}
