import { Button, ThemedText } from '@vemora/ui';
import type { GeoRestriction } from '../../../api/geography/geography';
import { ActionsBeside } from '../../../desk-kit/layout/ActionsBeside';
import type { ZoneWork } from './useZoneWork';
import { restrictionLine } from './zoneWords';

interface Props {
  of: GeoRestriction;
  work: ZoneWork;
  canLift?: boolean;
}

export const RestrictionLine = ({ of: restriction, work, canLift = true }: Props) => (
  <ActionsBeside
    actions={
      canLift && (
        <Button
          variant="secondary"
          size="sm"
          disabled={work.held}
          onPress={() => work.begin({ mode: 'lift', restriction })}
        >
          Lift restriction
        </Button>
      )
    }
  >
    <ThemedText variant="bodySmall">{restrictionLine(restriction)}</ThemedText>
  </ActionsBeside>
);
