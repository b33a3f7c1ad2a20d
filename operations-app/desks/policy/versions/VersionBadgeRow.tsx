import { formatDateTime, ThemedText } from '@vemora/ui';

interface Props {
  effectiveFrom: string;
  /** Nothing for the version in force. */
  effectiveTo?: string | null;
}

/** From when until when a version applies. */
export const VersionBadgeRow = ({ effectiveFrom, effectiveTo }: Props) => (
  <ThemedText variant="bodySmall">
    {`${formatDateTime(effectiveFrom)} → ${effectiveTo ? formatDateTime(effectiveTo) : 'current'}`}
  </ThemedText>
);
