/*
 * Draws business cards in one shared layout, `BusinessCard`, filled with label and value rows. The
 * user's own card loads its fields from the server and passes each through `Value`, which picks
 * the form of display by the field's name. The name, company and heading are outside the loaded
 * part, so they can show before the fields arrive.
 */
import type { ReactNode } from 'react';
import { showDate } from '#/core/format/dates';
import { SPUtils } from '#/core/session/SPUtils';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import { RichTextPage } from '#/modules/mine/pages';
import type { CurrentBusinessCardResponseModel as CardField } from '#/modules/mine/records/CurrentBusinessCardResponseModel';
import { loadBusinessCard } from '#/modules/mine/requests';
import { type Page, push } from '#/stack';
import { Card } from '#/ui/page/Card';
import { Screen } from '#/ui/page/Screen';
import { NameBadge } from '#/ui/people/NameBadge';

/**
 * The name comes from the caller alone, while the company has a fallback.
 */
export const CurrentBusinessCardPage: Page<{ userName?: string; companyName?: string }> = args => {
  const fields = useLoad(loadBusinessCard);
  // `||` and not `??`, because a caller may pass an empty string for an unknown company; that too
  // must lead to the stored name.
  const company = args.companyName || SPUtils.getCompanyOuName();
  return (
    <BusinessCard title="企业名片" name={args.userName} company={company} heading="我在该企业信息">
      <Loaded of={fields}>
        {rows =>
          rows.map((field, index) => (
            <Row key={index} label={field.fieldShowName}>
              <Value of={field} />
            </Row>
          ))
        }
      </Loaded>
    </BusinessCard>
  );
};

/** A sample of a card. No page leads here. */
export const OtherBusinessCardPage: Page = () => (
  <BusinessCard title="组织信息" name="张三" company="示例科技有限公司" heading="我在该企业的信息">
    <Row label="工号">1231231</Row>
    <Row label="姓名">张三</Row>
    <Row label="部门">销售部</Row>
  </BusinessCard>
);

/**
 * Decides by `fieldName`, not by the label the user sees. An `EntryTime` is formatted as a date, a
 * department or post becomes a button, and other fields show their value as it came.
 */
function Value({ of: { fieldName, fieldShowName, fieldValue, fieldDesc } }: { of: CardField }) {
  if (fieldName === 'EntryTime') return showDate(fieldValue);
  if (fieldName !== 'OrganizationUnitId' && fieldName !== 'PostId') return fieldValue;
  // Opens the description as rich text. A field labelled 部门 gives the title 部门职责; without a label
  // the title is just 职责. A missing description is passed as an empty string, for which the rich
  // text page shows its empty state.
  return (
    <button
      className="roomy pressable text-right text-brand underline underline-offset-4"
      onClick={() => push(RichTextPage, { title: `${fieldShowName ?? ''}职责`, html: fieldDesc ?? '' })}
    >
      {fieldValue}
    </button>
  );
}

interface BusinessCardProps {
  title: string;
  name: string | undefined;
  company: string | undefined;
  heading: string;
  children: ReactNode;
}

/**
 * The coloured band is 100 high with a negative bottom margin of 70, so the card moves up over its
 * lower part. Changing one number without the other shifts the overlap.
 */
const BusinessCard = ({ title, name, company, heading, children }: BusinessCardProps) => (
  <Screen title={title}>
    <div className="flex-1 overflow-y-auto">
      <div className="-mb-70 h-100 bg-linear-to-r from-brand to-brand-light" />
      <Card>
        <div className="flex items-center gap-14">
          <NameBadge name={name} size={60} />
          <p className="min-w-0 text-[21px] font-medium">{name}</p>
        </div>
        <p className="mt-14 text-17">{company}</p>
        <i className="mt-12 block h-3 w-32 rounded-full bg-brand" />
        <h2 className="mt-20 mb-6 flex items-center gap-6 text-15 font-medium">
          <i className="size-10 rounded-full border-2 border-brand" />
          {heading}
        </h2>
        {children}
      </Card>
    </div>
  </Screen>
);

/**
 * The label may be null, since loaded fields can lack a display name; the value then stands alone
 * on its line.
 */
const Row = ({ label, children }: { label: string | null; children: ReactNode }) => (
  <div className="title-and-value min-h-44 items-center gap-16 text-15">
    <span>{label}</span>
    <span className="text-right text-soft">{children}</span>
  </div>
);
