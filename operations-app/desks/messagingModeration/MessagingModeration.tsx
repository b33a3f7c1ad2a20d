import { Button, Row, Screen } from '@vemora/ui';
import type { ComponentType } from 'react';
import { BackButton } from '../../desk-kit/layout/BackButton';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { Appeals } from './appeals/Appeals';
import { Cases } from './cases/Cases';
import { ChatReports } from './chats/ChatReports';
import { ChatSettingsPanel } from './chats/ChatSettingsPanel';
import type { PanelProps } from './protectionPlace';
import { CommerceSummary } from './report/CommerceSummary';
import { Settings } from './review/Settings';
import { Videos } from './videos/Videos';

interface View {
  /** What an address calls it. */
  key: string;
  label: string;
  Panel: ComponentType<PanelProps>;
}

const VIEWS: readonly View[] = [
  { key: 'cases', label: 'Review detected attempts', Panel: Cases },
  { key: 'summary', label: 'Protection report', Panel: CommerceSummary },
  { key: 'appeals', label: 'Review appeals', Panel: Appeals },
  { key: 'videos', label: 'Product videos', Panel: Videos },
  { key: 'photos', label: 'Reported photos & payments', Panel: ChatReports },
  { key: 'chat', label: 'Chat photos & notices', Panel: ChatSettingsPanel },
  { key: 'settings', label: 'Review settings', Panel: Settings },
];

/** What a view has in the address besides its open record. */
const NO_CHOICE = { status: undefined, q: undefined, days: undefined, listingId: undefined };

const HOME = {
  ...NO_CHOICE,
  view: undefined,
  caseId: undefined,
  incidentId: undefined,
  appealId: undefined,
};

/** Where trust reviewers judge suspected trade outside the marketplace, and unsafe content. */
export function MessagingModeration() {
  const place = usePlace('MessagingModeration');
  const view = VIEWS.find(({ key }) => key === place.params.view);
  usePageTitle({ tab: view?.label });
  return (
    <Screen
      title="Commerce protection"
      subtitle="Review suspected off-platform trade and unsafe content"
    >
      <Row wrap gap={2}>
        {view ? (
          <BackButton onPress={() => place.change(HOME)}>Back to commerce protection</BackButton>
        ) : (
          VIEWS.map(({ key, label }) => (
            // Only these go with the view: going back closes an open case or appeal before it.
            <Button key={key} variant="secondary" {...place.linkTo({ view: key, ...NO_CHOICE })}>
              {label}
            </Button>
          ))
        )}
      </Row>
      {view && <view.Panel key={view.key} place={place} />}
    </Screen>
  );
}
