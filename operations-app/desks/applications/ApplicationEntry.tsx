import {
  Badge,
  Button,
  PageScrollContext,
  Row,
  spacing,
  ThemedText,
  useFocusPlace,
} from '@vemora/ui';
import { type ReactNode, useContext, useEffect } from 'react';
import { View } from 'react-native';
import type { ListedApplication } from '../../api/applications/applications';
import { SelectBox } from '../../desk-kit/bulk/SelectBox';
import { ActionsBeside } from '../../desk-kit/layout/ActionsBeside';
import { ListEntry } from '../../desk-kit/layout/ListEntry';
import { useOpenedInSight } from '../../desk-kit/layout/useOpenedInSight';
import type { RowLink } from '../../desk-kit/read/useQueue';
import { healthApplication } from '../../desk-kit/trade/healthCategories';
import { applicationStatusLabel, isReviewable, opensOnRequest } from './applicationWords';
import { ApplicationCard } from './card/ApplicationCard';

interface Props {
  of: ListedApplication;
  /** Opens its card. */
  link: RowLink;
  onClose: () => void;
  ticked: boolean;
  onTick: () => void;
}

/** One application of the list: a line until it is opened, then its card. */
export function ApplicationEntry({
  of: application,
  link: { selected, ...link },
  onClose,
  ticked,
  onTick,
}: Props) {
  const { kind, name, application_status, application_data } = application;
  const compact = opensOnRequest(kind);
  const tick = isReviewable(application) && (
    <SelectBox label={`application of ${name}`} checked={ticked} onToggle={onTick} />
  );
  if (compact && !selected) {
    return (
      <ListEntry>
        <ActionsBeside
          actions={
            <Button size="sm" {...link}>
              Review application
            </Button>
          }
        >
          <Row gap={1}>
            {tick}
            <Row wrap gap={2} style={{ flexShrink: 1 }}>
              <ThemedText variant="subheading" style={{ flexShrink: 1, minWidth: 0 }}>
                {name}
              </ThemedText>
              <Badge>{applicationStatusLabel(application_status)}</Badge>
              {healthApplication(application_data) && <Badge tone="info">Health business</Badge>}
            </Row>
          </Row>
        </ActionsBeside>
      </ListEntry>
    );
  }
  const card = <ApplicationCard of={application} tick={tick} />;
  return <ListEntry>{compact ? <Opened onClose={onClose}>{card}</Opened> : card}</ListEntry>;
}

function Opened({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  const page = useContext(PageScrollContext);
  // Once it is decided or closed, its list is where it was: the card may be several screens long.
  useEffect(() => {
    const place = page?.offset();
    return () => {
      if (place !== undefined) page?.scrollTo(place);
    };
  }, [page]);
  const top = useOpenedInSight();
  useFocusPlace(top, 'card');
  return (
    <View ref={top} style={{ gap: spacing(3) }}>
      <Row>
        <Button variant="secondary" size="sm" onPress={onClose}>
          Close application
        </Button>
      </Row>
      {children}
    </View>
  );
}
