import { useQuery } from '@tanstack/react-query';
import { ListOrRecord } from '../../../desk-kit/layout/ListOrRecord';
import { VACANCY_STATUS } from '../common/recruitmentWords';
import type { RecordTabProps } from '../common/tabProps';
import { useRecruitmentList } from '../common/useRecruitmentList';
import { recruitmentVacancies } from '../queries';
import { NewVacancy } from './NewVacancy';
import { VacancyDetailView } from './VacancyDetailView';
import { VacancyList } from './VacancyList';

/** Stands in the address in place of an id, so that going back leads to the list. */
const NEW = 'new';

const knownStatus = (asked = '') => (asked in VACANCY_STATUS ? asked : '');

/** The platform's job vacancies: their list, one of them, or a new one. */
export function Vacancies({ openId, onOpen, linkTo }: RecordTabProps) {
  const place = useRecruitmentList();
  const status = knownStatus(place.params.status);
  const list = useQuery(recruitmentVacancies(status, place.params.q ?? ''));
  // The editor's choices come with the list.
  const options = list.data?.options;

  return (
    <ListOrRecord
      opened={options && openId}
      list={
        <VacancyList
          of={list}
          status={status}
          onStatus={(next) => place.filter({ status: next || undefined })}
          search={place.search}
          onWrite={() => onOpen(NEW)}
          linkTo={linkTo}
        />
      }
    >
      {options &&
        openId &&
        (openId === NEW && list.data?.can.create ? (
          <NewVacancy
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
