import { Button, Row, SearchField, type SearchFieldProps } from '@vemora/ui';
import { useForm } from '../form/useForm';
import { searchedFor } from '../typedValues';

interface Props extends Pick<SearchFieldProps, 'label' | 'placeholder'> {
  /** What the list is searched for now: the field follows it, as when somebody goes back. */
  term: string | undefined;
  /** What the button says. */
  button?: string;
  /** Is given the trimmed text, of a copied "#VM-1006" only the number. */
  onSearch: (text: string) => void;
}

/** A search that is asked for by its button or Enter, and never by typing alone. */
export function SearchOnPress({ term = '', button = 'Search', onSearch, ...field }: Props) {
  const { values, set } = useForm({ text: term }, { of: term });
  const search = () => onSearch(searchedFor(values.text));
  return (
    <Row gap={2}>
      <SearchField
        {...field}
        value={values.text}
        onChangeText={(text) => set({ text })}
        onSubmit={search}
        // Beside its button also on a phone.
        style={{ minWidth: 0 }}
      />
      <Button variant="secondary" size="sm" onPress={search}>
        {button}
      </Button>
    </Row>
  );
}
