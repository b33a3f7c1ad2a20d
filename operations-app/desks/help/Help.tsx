import { useNavigation } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import {
  Button,
  EmptyState,
  ListGroup,
  ListRow,
  LoadingSkeleton,
  Screen,
  Section,
  Stack,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import { useState } from 'react';
import { getHelpCenter, type HelpQuestion } from '../../api/help';
import { useAppNavigation, useRouteParams } from '../../desk-kit/navigation';
import { FailedRead } from '../../desk-kit/read/FailedRead';
import { useSearchText } from '../../desk-kit/read/useSearchText';
import { useReopened } from '../../desk-kit/useReopened';
import { questionsById } from './findQuestions';
import { QuestionCard } from './QuestionCard';
import { LEAST_TO_SEARCH, useFoundQuestions } from './useFoundQuestions';

const HOUR_MS = 3_600_000;

/** What an address of the help centre names. */
interface Address {
  categoryId?: string;
  questionSlug?: string;
}

/** Which category is chosen, and which question stands open. */
interface Place {
  categoryId?: string;
  questionId?: string;
}

const placeOf = ({ categoryId, questionSlug }: Address): Place => ({
  categoryId,
  questionId: categoryId && questionSlug && `${categoryId}/${questionSlug}`,
});

/** Questions and answers about the worker's access, every desk and the assistant. */
export function Help() {
  const { goTo, push } = useAppNavigation();
  const navigation = useNavigation();
  const [place, setPlace] = useState(placeOf(useRouteParams('Help')));
  useReopened('Help', (address) => address.categoryId && setPlace(placeOf(address)));

  const [term, setTerm] = useState('');
  const search = useSearchText(setTerm, { least: LEAST_TO_SEARCH });
  const content = useQuery({
    queryKey: ['help-faq'],
    queryFn: getHelpCenter,
    staleTime: HOUR_MS,
  });
  const found = useFoundQuestions(term, content.data?.questions ?? []);

  const goToPlace = (address: Address) => {
    setPlace(placeOf(address));
    // Keeps the page's address true, so that it can be passed on.
    navigation.setParams({ categoryId: undefined, questionSlug: undefined, ...address });
  };
  const openQuestion = ({ category_id, slug }: HelpQuestion) => {
    search.change('');
    setTerm('');
    goToPlace({ categoryId: category_id, questionSlug: slug });
  };

  const questionCards = (shown: HelpQuestion[]) =>
    shown.map((question) => (
      <QuestionCard
        key={question.id}
        question={question}
        related={questionsById(content.data?.questions ?? [], question.related)}
        open={question.id === place.questionId}
        onOpen={openQuestion}
        onClose={() => setPlace({ ...place, questionId: undefined })}
      />
    ));

  const view = () => {
    if (found) {
      return (
        <Section title={`Results for "${found.term}"`}>
          {found.questions.length > 0 ? (
            questionCards(found.questions)
          ) : (
            <EmptyState
              compact
              icon="support"
              title="No question matches. Try other words, or ask Vemora AI."
            />
          )}
        </Section>
      );
    }
    if (!content.data) return null;
    const { categories, questions, popular } = content.data;
    const category = categories.find(({ id }) => id === place.categoryId);
    if (category) {
      return (
        <Stack gap={3}>
          <Button variant="secondary" size="sm" icon="chevron-left" onPress={() => goToPlace({})}>
            All categories
          </Button>
          <Section title={category.title}>
            {questionCards(questions.filter(({ category_id }) => category_id === category.id))}
          </Section>
        </Stack>
      );
    }
    return (
      <>
        <Section title="Popular questions">
          {questionCards(questionsById(questions, popular))}
        </Section>
        <Section title="Categories">
          <ListGroup>
            {categories.map(({ id, title, count }) => (
              <ListRow
                key={id}
                title={title}
                meta={count}
                accessibilityLabel={`${title}, ${count} questions`}
                onPress={() => goToPlace({ categoryId: id })}
              />
            ))}
          </ListGroup>
        </Section>
      </>
    );
  };

  return (
    <Screen
      width="reading"
      back={{ label: 'Command Center', onPress: () => goTo('CommandCenter') }}
      title="Help Center"
      subtitle="Answers about your access, every desk and Vemora AI"
    >
      <TextInput
        label="Search help"
        icon="search"
        placeholder="For example: customer has no PIN"
        returnKeyType="search"
        value={search.text}
        onChangeText={search.change}
        onSubmitEditing={() => setTerm(search.text.trim())}
      />
      <Button variant="secondary" icon="assistant" onPress={() => push('AssistantHome')}>
        Ask Vemora AI
      </Button>
      {content.isLoading && <LoadingSkeleton rows={3} label="Loading help answers" />}
      <FailedRead of={content} title="Could not load the help answers" compact />
      {view()}
      <ThemedText variant="heading">Still need help?</ThemedText>
    </Screen>
  );
}
