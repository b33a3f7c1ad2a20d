import { Stack, ThemedText } from '@vemora/ui';
import type { ApplicationData } from '../../../api/applications/applications';
import { ReviewPlace } from './ReviewPlace';

interface Props {
  of: ApplicationData;
  line: string;
}

/** One place of a company in words, and on the map. */
export const PlaceOfCompany = ({ of: { latitude, longitude }, line }: Props) => (
  <Stack gap={2}>
    <ThemedText>{line}</ThemedText>
    <ReviewPlace latitude={latitude} longitude={longitude} />
  </Stack>
);
