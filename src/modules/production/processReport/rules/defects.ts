import type { DefectKind } from '#/modules/production/processReport/records/processForm';
import type { ProcessReportWorkDefectPhenomenon as Defect } from '#/modules/production/reports/records/processReports';

/** One row for each kind of defect that the process has now. A saved row keeps its quantity. */
export function defectRowsOf(kinds: readonly DefectKind[], saved: readonly Defect[] = []): Defect[] {
  const savedByKey = new Map(saved.map(row => [row.defectCode || row.defectName || row.defectId, row]));
  return kinds.map(({ id, no, name }, sort) => {
    const key = no || name || id;
    const row = key ? savedByKey.get(key) : undefined;
    if (row)
      return {
        ...row,
        defectId: row.defectId ?? id,
        defectCode: row.defectCode ?? no,
        defectName: row.defectName ?? name,
        sort,
      };
    return { defectId: id, defectCode: no ?? '', defectName: name ?? '', defectQuantity: 0, sort };
  });
}

export const defectsToSend = (defects: readonly Defect[]) =>
  defects
    .filter(({ defectQuantity }) => (defectQuantity ?? 0) > 0)
    .sort((one, other) => (one.sort ?? 0) - (other.sort ?? 0))
    .map((row, index) => ({ ...row, sort: index + 1 }));
