import { integer, listOf, type RecordOf, record, required, text, untyped } from '#/records/codec';

const unit = { id: text, displayName: text, employeeCount: integer };

/** A part of the company. Without an `id` it is the company itself. */
const ChildOrganizationList = record('ChildOrganizationList', {
  /** 1: a department. */
  type: integer,
  ...unit,
});

/** The company directory's first page. */
export const CurrentUserCompanyInfoResponseModel = record('CurrentUserCompanyInfoResponseModel', {
  id: text,
  logo: untyped,
  name: text,
  childOrganizationList: required(listOf(ChildOrganizationList)),
});
export type CurrentUserCompanyInfoResponseModel = RecordOf<typeof CurrentUserCompanyInfoResponseModel>;

const OrganizationList = record('OrganizationList', unit);

export const EmployeeList = record('EmployeeList', {
  id: text,
  name: text,
  userId: text,
  hostId: text,
  postName: text,
  pic: text,
});
export type EmployeeList = RecordOf<typeof EmployeeList>;

/** What one part of the company consists of, or what a search has found. */
export const ChildOrganizationAndEmployeeResponseModel = record('ChildOrganizationAndEmployeeResponseModel', {
  organizationList: required(listOf(OrganizationList)),
  employeeList: required(listOf(EmployeeList)),
});
export type ChildOrganizationAndEmployeeResponseModel = RecordOf<
  typeof ChildOrganizationAndEmployeeResponseModel
>;
