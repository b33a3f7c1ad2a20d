import { Stack, ThemedText } from '@vemora/ui';
import type { ApplicationData, MerchantFindings } from '../../../api/applications/applications';
import { isRestaurantOnly } from '../applicationWords';
import { formEntries } from '../partnerWords';
import { merchantLine, merchantsHead, sharedPayout } from './companyWords';
import { PlaceOfCompany } from './PlaceOfCompany';

interface Props {
  data: ApplicationData;
  /** Null where the service found nothing; absent while it isn't read. */
  found?: MerchantFindings | null;
}

/** The business locations of a merchant company. */
export function CompanyMerchants({ data, found }: Props) {
  const findings = found === undefined ? undefined : (found?.merchants ?? []);
  const shared = sharedPayout(found?.sharedPayoutAccounts);
  return (
    <Stack gap={2}>
      <ThemedText variant="subheading">{merchantsHead(data)}</ThemedText>
      {shared && <ThemedText>{shared}</ThemedText>}
      {formEntries(data.merchants).map((place, index) => (
        <PlaceOfCompany
          key={String(place.key ?? index)}
          of={place}
          line={merchantLine(place, findings, isRestaurantOnly(data))}
        />
      ))}
    </Stack>
  );
}
