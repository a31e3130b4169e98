import { filterPage } from '#/kit/filter/filterPage';
import { interviewFilter } from './interviewFilter';

export default filterPage(interviewFilter);
