import { useQuery } from '@tanstack/react-query';
import { Button, Row, Screen, Stack, ThemedText } from '@vemora/ui';
import { View } from 'react-native';
import { useAuth } from '../../core/AuthProvider';
import { BackButton } from '../../desk-kit/layout/BackButton';
import { Note } from '../../desk-kit/layout/Note';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { FailedReadNotice } from '../../desk-kit/read/FailedReadNotice';
import { wholesaleWorker } from './queries';
import { NO_SECTION, openedSection, WHOLESALE_SECTIONS } from './sections';
import { type WholesaleAccess, wholesaleAccess } from './wholesaleAccess';

/** The trade between businesses: their orders, problems, prices and deliveries. */
export function Wholesale() {
  const { session } = useAuth();
  const worker = useQuery(wholesaleWorker);
  const { data, isError, fetchStatus } = worker;
  const access = wholesaleAccess(data?.operatorId === session?.operatorId ? data : undefined);
  return (
    <Screen title="Wholesale" subtitle="Choose what you need to do">
      <FailedReadNotice of={worker} compact={false} title="Couldn't load this" />
      {!data && !isError && fetchStatus === 'fetching' && <Note>Checking your work access…</Note>}
      {data && (
        // Only out of sight while the access can't be read: what was typed is there again afterwards.
        <View style={{ display: isError ? 'none' : 'contents' }}>
          <Desk access={access} />
        </View>
      )}
    </Screen>
  );
}

function Desk({ access }: { access: WholesaleAccess }) {
  const { params, change, linkTo } = usePlace('Wholesale');
  const sections = WHOLESALE_SECTIONS.filter(({ opens }) => opens(access));
  const open = sections.find(({ key }) => key === params.section);
  usePageTitle({ tab: open?.label });
  if (!sections.length) return <Note>No wholesale work is available to your account.</Note>;
  if (!open) {
    return (
      <Row wrap gap={2}>
        {sections.map(({ key, label }) => (
          <Button key={key} variant="secondary" {...linkTo(openedSection(key))}>
            {label}
          </Button>
        ))}
      </Row>
    );
  }
  return (
    <Stack gap={3}>
      <BackButton onPress={() => change(NO_SECTION)}>All wholesale work</BackButton>
      <ThemedText variant="heading">{open.label}</ThemedText>
      {open.content(access)}
    </Stack>
  );
}
