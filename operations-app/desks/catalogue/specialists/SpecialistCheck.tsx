import {
  Button,
  ChoiceButtons,
  InlineAlert,
  LoadingSkeleton,
  Row,
  Stack,
  ThemedText,
} from '@vemora/ui';
import { useState } from 'react';
import type { SpecialistReport } from '../../../api/catalogue/catalogueHealth';
import { ActionsBeside } from '../../../desk-kit/layout/ActionsBeside';
import { KeepsRoom } from '../../../desk-kit/layout/KeepsRoom';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { catalogueIntegrity } from '../queries';
import { alertLines, categoryIssues, specialistReport } from './specialistWords';

interface Props {
  onOpenCategory: (id: string) => void;
}

/** The check itself, made anew each time it is shown. */
export function SpecialistCheck({ onOpenCategory }: Props) {
  const integrity = useRead(catalogueIntegrity);
  return (
    <KeepsRoom away={integrity.isFetching}>
      <DeskRead
        of={integrity}
        compact
        skeleton={<LoadingSkeleton rows={3} label="Checking catalogue" />}
        errorTitle="Couldn't check the catalogue"
      >
        {(answer) => {
          const report = specialistReport(answer);
          return report ? (
            <Report
              of={report}
              sound={answer.ok === true}
              onCheckAgain={() => void integrity.refetch()}
              onOpenCategory={onOpenCategory}
            />
          ) : (
            <InlineAlert tone="warning">
              Build check is not available on this server yet.
            </InlineAlert>
          );
        }}
      </DeskRead>
    </KeepsRoom>
  );
}

interface ReportProps extends Props {
  of: SpecialistReport;
  /** The structure of the whole catalogue holds together. */
  sound: boolean;
  onCheckAgain: () => void;
}

const Report = ({ of: report, sound, onCheckAgain, onOpenCategory }: ReportProps) => (
  <Stack gap={3}>
    <ThemedText variant="subheading">
      {report.partition_status === 'ACTIVE'
        ? 'Build is enabled in the marketplace settings'
        : 'Build is not open to customers yet'}
    </ThemedText>
    {report.ready === true && sound ? (
      <InlineAlert tone="success">Catalogue checks passed</InlineAlert>
    ) : (
      <InlineAlert tone="alert">Catalogue needs attention</InlineAlert>
    )}
    <ThemedText variant="bodySmall" tone="muted">
      Catalogue checks only. This does not approve launch, stock, delivery or payments.
    </ThemedText>
    <ThemedText variant="bodySmall">
      {`${report.build_group_count} building categories · ${report.build_leaf_count} Build product types · ${report.shop_leaf_count} Shop product types`}
    </ThemedText>
    {report.specialist_verticals?.map((vertical) => (
      <Stack key={vertical.vertical} gap={0}>
        <ThemedText variant="label">
          {`${vertical.vertical}: ${vertical.status} · ${vertical.group_count} groups · ${vertical.leaf_count} product types`}
        </ThemedText>
        {vertical.groups.map(({ id, name, product_count }) => (
          <ThemedText key={id} variant="bodySmall">{`${name} (${product_count})`}</ThemedText>
        ))}
      </Stack>
    ))}
    {alertLines(report).map((line) => (
      <ThemedText key={line} variant="bodySmall" tone="alert">
        {line}
      </ThemedText>
    ))}
    {categoryIssues(report).map(({ id, name, text }) => (
      <ActionsBeside
        key={text}
        actions={
          <Button
            size="sm"
            variant="secondary"
            accessibilityLabel={`Open category ${name}`}
            onPress={() => onOpenCategory(id)}
          >
            Open category
          </Button>
        }
      >
        <ThemedText variant="bodySmall">{text}</ThemedText>
      </ActionsBeside>
    ))}
    {!sound && (
      <ThemedText variant="bodySmall" tone="alert">
        Other catalogue structure problems: open More catalogue tools, then Catalogue health and old
        records.
      </ThemedText>
    )}
    <Button size="sm" variant="secondary" onPress={onCheckAgain}>
      Check again
    </Button>
    <BuildGroups of={report.build_groups} onOpenCategory={onOpenCategory} />
  </Stack>
);

function BuildGroups({
  of: groups,
  onOpenCategory,
}: Props & { of: SpecialistReport['build_groups'] }) {
  const [openId, setOpenId] = useState<string>();
  const open = groups.find(({ id }) => id === openId);
  return (
    <>
      <ThemedText variant="subheading" accessibilityRole="header">
        What customers will see in Build
      </ThemedText>
      <ChoiceButtons
        label="Build group"
        options={groups.map(({ id, name, products }) => ({
          value: id,
          label: `${name} (${products.length})`,
        }))}
        value={openId}
        onValueChange={(id) => setOpenId(id === openId ? undefined : id)}
      />
      {groups.length === 0 && <ThemedText tone="muted">No groups.</ThemedText>}
      {open && (
        <Row wrap gap={2}>
          {open.products.map(({ id, name }) => (
            <Button key={id} size="sm" variant="secondary" onPress={() => onOpenCategory(id)}>
              {name}
            </Button>
          ))}
        </Row>
      )}
    </>
  );
}
