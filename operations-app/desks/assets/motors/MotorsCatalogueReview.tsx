import {
  Button,
  Card,
  Grid,
  InlineAlert,
  RemoteImage,
  Row,
  Section,
  Stack,
  ThemedText,
} from '@vemora/ui';
import type { ReactNode } from 'react';
import type { CatalogueNode } from '../../../api/catalogue/catalogue';
import { getBaseUrl } from '../../../core/client';
import { BackButton } from '../../../desk-kit/layout/BackButton';
import { Note } from '../../../desk-kit/layout/Note';
import { useDeskStack } from '../../../desk-kit/layout/useDeskStack';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { sparePartsCatalogue } from '../queries';
import { channelName, MOTOR_ROOT, motorsCatalogueRows } from './sparePartsRules';

/** The part of the goods catalogue that is for vehicles. It is changed in the master catalogue. */
export function MotorsCatalogueReview() {
  const read = useRead(sparePartsCatalogue);
  return (
    <DeskRead of={read}>{({ nodes }) => <PartGroups rows={motorsCatalogueRows(nodes)} />}</DeskRead>
  );
}

function PartGroups({ rows }: { rows: CatalogueNode[] }) {
  const { linkOnTop } = useAppNavigation();
  const place = usePlace('MotorsDesk');
  // Whoever goes back finds the list where they left it.
  useDeskStack(place.params.parts, Number.POSITIVE_INFINITY);
  const childrenOf = (id: string) => rows.filter(({ parent_id }) => parent_id === id);
  const root = rows.find(({ id }) => id === MOTOR_ROOT);
  const groups = childrenOf(MOTOR_ROOT);
  const open = groups.find(({ id }) => id === place.params.parts);
  return (
    <Section
      title="Spare parts catalogue"
      description="Existing goods categories. Shops, wholesale and personal sales use the same catalogue."
    >
      {root ? (
        <ThemedText>{joined(root.name, root.status.toLowerCase())}</ThemedText>
      ) : (
        <InlineAlert tone="warning">
          Automotive root missing. Check the master catalogue.
        </InlineAlert>
      )}
      {open && (
        <BackButton onPress={() => place.change({ parts: undefined })}>All part groups</BackButton>
      )}
      <Grid minColumnWidth={300}>
        {(open ? [open, ...childrenOf(open.id)] : groups).map((node) => (
          <PartCard key={node.id} of={node}>
            {!open && (
              <Button
                size="sm"
                accessibilityLabel={`See parts: ${node.name}`}
                {...place.linkTo({ parts: node.id })}
              >
                See parts
              </Button>
            )}
          </PartCard>
        ))}
      </Grid>
      {root && groups.length === 0 && <Note>No part groups yet.</Note>}
      <Row>
        <Button variant="secondary" size="sm" {...linkOnTop('Catalogue')}>
          Manage master catalogue
        </Button>
      </Row>
      <ThemedText variant="bodySmall" tone="muted">
        Category access and edits require the existing Catalogue permissions. Counts are records,
        not a promise that every listing is live.
      </ThemedText>
    </Section>
  );
}

function PartCard({ of: node, children }: { of: CatalogueNode; children: ReactNode }) {
  const visible = node.status === 'ACTIVE' ? 'Visible category' : node.status.toLowerCase();
  const channels = joined(...node.channels.map(channelName)) || 'No selling channels';
  return (
    <Card>
      <Row align="flex-start">
        <RemoteImage
          uri={node.image_url}
          fallbackUri={node.image_fallback_url}
          baseUrl={getBaseUrl()}
          style={{ width: 110, height: 110 }}
          accessible={false}
          aria-hidden
        />
        <Stack gap={1} style={{ flexShrink: 1 }}>
          <ThemedText variant="subheading">{node.name}</ThemedText>
          <ThemedText variant="bodySmall">{joined(visible, channels)}</ThemedText>
          <ThemedText variant="bodySmall" tone="muted">
            {`${node.merchant_listings} shop listings · ${node.c2c_listings} personal listings (direct records)`}
          </ThemedText>
          {children}
        </Stack>
      </Row>
    </Card>
  );
}
