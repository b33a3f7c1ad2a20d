import { useQuery } from '@tanstack/react-query';
import { Button, InlineAlert, Stack, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import type { HomeAuditDesk } from '../../api/advertising/advertising';
import { anyMessage } from '../../desk-kit/outcome/failureWords';
import { homeEventWords } from './adWords';
import { LinesCard } from './LinesCard';
import { homeAudit } from './queries';

/** What the Home screen recommends by itself, and which categories fall on both sides of a boundary. */
export function HomeAudit() {
  const { data, error, isFetching, refetch } = useQuery(homeAudit);
  const recommendations = data?.homeRecommendations;
  const categories = data?.homeCategoryAudit;
  return (
    <Stack>
      <Button
        variant="secondary"
        disabled={isFetching}
        onPress={() => refetch()}
        style={styles.refresh}
      >
        Refresh Home report
      </Button>
      {error ? (
        <InlineAlert tone="alert">{anyMessage(error)}</InlineAlert>
      ) : (
        isFetching && <ThemedText tone="muted">Checking current Home data…</ThemedText>
      )}
      {recommendations && (
        <LinesCard
          title="Organic recommendations — last 30 days"
          lines={[
            ...Object.entries(recommendations.counts ?? {}).map(
              ([event, count]) => `${homeEventWords(event)}: ${count}`,
            ),
            { remark: recommendations.note },
          ]}
        />
      )}
      {categories && <CategoryAudit of={categories} />}
    </Stack>
  );
}

function CategoryAudit({ of: audit }: { of: NonNullable<HomeAuditDesk['homeCategoryAudit']> }) {
  const overlaps = [
    ...audit.shopSpecialistOverlaps.map(({ vertical, ids }) => ({ of: `Shop / ${vertical}`, ids })),
    ...audit.secondHandSpecialistOverlaps.map(({ vertical, ids }) => ({
      of: `Second Hand / ${vertical}`,
      ids,
    })),
    { of: 'Second Hand / Motors personal', ids: audit.secondHandMotorsOverlaps },
  ];
  return (
    <LinesCard
      title="Category boundary audit"
      lines={[
        ...audit.goods.map(({ vertical, count }) => `${vertical}: ${count} categories`),
        `Second Hand: ${audit.secondHandCount}`,
        `Motors personal parts: ${audit.motorsPersonalCount}`,
      ]}
    >
      <Stack gap={1}>
        {overlaps.map(({ of, ids }) => (
          <Stack key={of} gap={1}>
            <ThemedText>{`${of}: ${ids.length} overlaps`}</ThemedText>
            {ids.length > 0 && (
              <ThemedText variant="bodySmall" tone="muted" selectable>
                {ids.join(', ')}
              </ThemedText>
            )}
          </Stack>
        ))}
      </Stack>
      <ThemedText variant="bodySmall" tone="muted">
        {audit.note}
      </ThemedText>
    </LinesCard>
  );
}

const styles = StyleSheet.create({ refresh: { alignSelf: 'flex-start' } });
