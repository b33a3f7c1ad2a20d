import { LoadingSkeleton, Select, ThemedText } from '@vemora/ui';
import type { WorkforceProfile } from '../../../api/workforceProfile';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { usePlaces } from '../usePlaces';

interface Props {
  me: WorkforceProfile;
  value: string;
  onValueChange: (countryId: string) => void;
  disabled?: boolean;
}

/** The country of a post; who works in one country places others only there. */
export function CountryField({ me, ...choice }: Props) {
  const { read, countries } = usePlaces(me);
  if (me.scope?.countryId) {
    return <ThemedText>{me.scope.countryName || 'Your country'}</ThemedText>;
  }
  if (read.isLoading && read.fetchStatus !== 'paused') return <LoadingSkeleton rows={1} />;
  if (!read.data || read.isError) {
    return <FailedReadNotice of={read} compact title="Could not load countries" />;
  }
  return <Select label="Country" options={countries} {...choice} />;
}
