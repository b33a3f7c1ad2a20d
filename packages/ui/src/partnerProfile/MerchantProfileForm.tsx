import { Button } from '../components/Button';
import { Card } from '../components/Card';
import { InlineAlert } from '../components/InlineAlert';
import { SendOnEnter } from '../components/SendOnEnter';
import { Stack } from '../layout/Arrange';
import { MerchantBusinessFields } from '../onboarding/business/MerchantBusinessFields';
import { GpsFields } from '../onboarding/place/GpsFields';
import { LocationFields } from '../onboarding/place/LocationFields';
import { ContactsCard } from './ContactsCard';
import {
  MERCHANT_CONTACTS,
  type MerchantFormProps,
  merchantValues,
  readMerchantProfile,
  saveMerchantProfile,
} from './merchantProfile';
import { SaveRow } from './SaveRow';
import { useProfileForm } from './useProfileForm';
import { useSave } from './useSave';

interface Props extends MerchantFormProps {
  onOpenPayouts: () => void;
}

/** A merchant's details, saved as a whole. */
export function MerchantProfileForm({ options, profile, onSaved, onReload, onOpenPayouts }: Props) {
  const { version, locationMissing, contacts } = profile;
  const edited = useProfileForm(profile, merchantValues);
  const { values, set } = edited;
  const form = { values, set };
  const save = useSave(edited, {
    send: () => saveMerchantProfile({ ...values, expectedVersion: version }),
    look: readMerchantProfile,
    onSaved,
    onConflict: onReload,
  });
  return (
    <>
      <Card>
        <SendOnEnter onSend={save.run}>
          <Stack gap={4}>
            {locationMissing && (
              <InlineAlert tone="alert">Add your business place so we can find you.</InlineAlert>
            )}
            <MerchantBusinessFields {...form} options={options} />
            <LocationFields {...form} options={options} testID="profile-loc" />
            <GpsFields {...form} what="merchant" testID="profile-gps" />
            <SaveRow s={save} />
          </Stack>
        </SendOnEnter>
      </Card>
      <ContactsCard contacts={contacts} base={MERCHANT_CONTACTS} onChanged={onReload} />
      <Button variant="secondary" icon="wallet" onPress={onOpenPayouts} testID="profile-payouts">
        Payout account
      </Button>
    </>
  );
}
