import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { ListOrRecord } from '../../../desk-kit/layout/ListOrRecord';
import type { RecordTabProps } from '../common/tabProps';
import { recruitmentVacancies } from '../queries';
import { Editor } from './Editor';
import { VacancyDetailView } from './VacancyDetailView';
import { VacancyList } from './VacancyList';

/** Stands in the address in place of an id, so that going back leads to the list. */
const NEW = 'new';

/** The platform's job vacancies: their list, one of them, or a new one. */
export function Vacancies({ openId, onOpen, linkTo, initialStatus }: RecordTabProps) {
  const [filters, setFilters] = useState({ status: initialStatus, q: '' });
  const list = useQuery(recruitmentVacancies(filters.status, filters.q));
  // The editor's choices come with the list.
  const options = list.data?.options;

  return (
    <ListOrRecord
      opened={options && openId}
      list={
        <VacancyList
          of={list}
          filters={filters}
          onFilter={(changes) => setFilters({ ...filters, ...changes })}
          onWrite={() => onOpen(NEW)}
          linkTo={linkTo}
        />
      }
    >
      {options &&
        openId &&
        (openId === NEW && list.data?.can.create ? (
          <Editor
            options={options}
            onClose={() => onOpen()}
            onSaved={({ vacancy }) => onOpen(vacancy.vacancyId)}
          />
        ) : (
          <VacancyDetailView
            key={openId}
            vacancyId={openId}
            options={options}
            onClose={() => onOpen()}
          />
        ))}
    </ListOrRecord>
  );
}
