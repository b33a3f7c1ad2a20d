import { Button } from '../../components/Button';
import { type SecurityOverview, securitySettingsApi } from '../securitySettingsApi';
import { OutcomeAlert } from './OutcomeAlert';
import { Row } from './Row';
import { useOverviewRefresh } from './securityOverview';
import { useChange } from './useChange';

interface Props {
  contacts: NonNullable<SecurityOverview['extraContacts']>;
}

export function ExtraContacts({ contacts }: Props) {
  const { busy, outcome, change } = useChange();
  const refresh = useOverviewRefresh();

  const remove = (id: string) =>
    change(async () => {
      await securitySettingsApi.removeContact(id);
      refresh((known) => ({
        extraContacts: known.extraContacts?.filter((contact) => contact.id !== id),
      }));
    });

  return (
    <>
      {contacts.map(({ id, channel, destination }) => (
        <Row
          key={id}
          icon={channel === 'EMAIL' ? 'mail' : 'message'}
          title={channel === 'EMAIL' ? 'Other email address' : 'Other phone number'}
          subtitle={destination}
          trailing={
            <Button size="sm" variant="secondary" disabled={busy} onPress={() => remove(id)}>
              Remove
            </Button>
          }
        />
      ))}
      <OutcomeAlert outcome={outcome} />
    </>
  );
}
