import { Button, Row, SearchField, type SelectOption, Stack, Tabs } from '@vemora/ui';
import { useState } from 'react';
import type { Queue } from '../read/useQueue';
import { dotted } from '../words';
import { DottedChoice } from './DottedChoice';

interface Props<Params> {
  queue: Pick<Queue<Params>, 'filter' | 'search'>;
  /** What is chosen, as the desk reads it from its address. */
  values: Partial<Record<keyof Params, string>>;
  tabs: readonly SelectOption[];
  /** Records by tab, where they can be told. */
  counts?: Readonly<Record<string, number>>;
  words: { tabs: string; search: string; placeholder: string };
  /** Further choices, mostly hidden. Their first option is blank, and asks for nothing. */
  choices: readonly {
    of: keyof Params & string;
    label: string;
    options: readonly SelectOption[];
  }[];
}

/** What narrows a queue: its tab, a search, and further choices behind a button. */
export function QueueFilters<Params extends { tab?: string }>({
  queue: { filter, search },
  values,
  tabs,
  counts,
  words,
  choices,
}: Props<Params>) {
  // Nobody may miss that a copied address has narrowed the queue.
  const [more, setMore] = useState(choices.some(({ of }) => values[of]));
  const choose = (name: keyof Params, value: string) =>
    filter({ [name]: value || undefined } as unknown as Partial<Params>);
  return (
    <Stack gap={3}>
      <Tabs
        variant="pill"
        accessibilityLabel={words.tabs}
        tabs={tabs.map(({ value, label }) => ({
          key: value,
          label: dotted(counts ? `${label} ${counts[value] ?? 0}` : label, value === values.tab),
        }))}
        active={values.tab ?? ''}
        onChange={(next) => choose('tab', next)}
      />
      <Row gap={2}>
        <SearchField
          label={words.search}
          placeholder={words.placeholder}
          value={search.text}
          onChangeText={search.change}
          onSubmit={search.submit}
          style={{ minWidth: 0 }}
        />
        <Button variant="secondary" size="sm" onPress={() => setMore(!more)}>
          {more ? 'Hide filters' : 'More filters'}
        </Button>
      </Row>
      {more &&
        choices.map(({ of, label, options }) => (
          <DottedChoice
            key={of}
            label={label}
            options={options}
            value={values[of] ?? ''}
            onValueChange={(next) => choose(of, next)}
          />
        ))}
    </Stack>
  );
}
