import { Stack, ThemedText } from '@vemora/ui';
import type { ApplicationData, FacilityFindings } from '../../../api/applications/applications';
import { formEntries } from '../partnerWords';
import { facilitiesHead, facilityLine, sharedPayout } from './companyWords';
import { PlaceOfCompany } from './PlaceOfCompany';

interface Props {
  data: ApplicationData;
  /** Null where the service found nothing; absent while it isn't read. */
  found?: FacilityFindings | null;
}

/** The PUDO stations of a company. */
export function CompanyFacilities({ data, found }: Props) {
  const facilities = formEntries(data.facilities);
  const findings = found === undefined ? undefined : (found?.facilities ?? []);
  const shared = sharedPayout(found?.sharedPayoutAccounts);
  return (
    <Stack gap={2}>
      <ThemedText variant="subheading">{facilitiesHead(data, facilities.length)}</ThemedText>
      {shared && <ThemedText>{shared}</ThemedText>}
      {facilities.map((place, index) => (
        <PlaceOfCompany
          key={String(place.key ?? index)}
          of={place}
          line={facilityLine(place, index + 1, findings)}
        />
      ))}
    </Stack>
  );
}
