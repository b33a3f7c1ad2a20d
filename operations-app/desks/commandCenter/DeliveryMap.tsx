import { Button, formatDateTime, LoadingSkeleton, Section, ThemedText } from '@vemora/ui';
import { useAppNavigation } from '../../desk-kit/navigation';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { ALL_LAYERS, buildLiveMapModel } from '../liveMap/shared/buildLiveMapModel';
import { LiveMapCanvas } from '../liveMap/shared/LiveMapCanvas';
import type { MapEntity } from '../liveMap/shared/liveMapModel';
import { liveMap } from '../liveMap/shared/liveMapRead';

const ERROR = "Couldn't load the live map";

const focusOn = (entity: MapEntity) => {
  if (entity.kind === 'DELIVERY') return { focusOrderId: entity.orderId };
  return entity.kind === 'RIDER' ? { focusAgentId: entity.id } : undefined;
};

/** A small live map, read only while it shows. */
export function DeliveryMap() {
  const { linkOnTop, goTo } = useAppNavigation();
  const read = useRead(liveMap(null));
  return (
    <Section
      title="Live map"
      actions={
        <Button variant="secondary" size="sm" {...linkOnTop('LiveMap')}>
          Open full map
        </Button>
      }
    >
      <DeskRead
        of={read}
        compact
        errorTitle={ERROR}
        staleTitle={ERROR}
        skeleton={<LoadingSkeleton shape="detail" rows={2} label="Loading the live map" />}
      >
        {(answer) => (
          <>
            <LiveMapCanvas
              model={buildLiveMapModel(answer, ALL_LAYERS)}
              onSelect={(entity) => goTo('LiveMap', focusOn(entity))}
              height={300}
            />
            <ThemedText variant="caption" tone="muted">
              {`${answer.agents.length} delivery partners · ${answer.deliveries.length} deliveries in progress · updated ${formatDateTime(answer.generated_at)}`}
            </ThemedText>
          </>
        )}
      </DeskRead>
    </Section>
  );
}
