import { refusal } from '#/core/http/CallFailed';
import { holdSession } from '#/core/session/holdSession';
import type { Attachment } from '#/kit/files/attachments';
import { BusinessAttachmentSection } from '#/kit/files/BusinessAttachmentSection';
import type { FormBody, OwnRow } from '#/kit/form/fields';
import { formPage, sendAnywayButtons } from '#/kit/form/formPage';
import type { FormSection } from '#/kit/form/sections';
import { busyHere } from '#/kit/load/busyHere';
import { confirm } from '#/ui/overlays/overlays';
import { callRoute } from './callRoute';
import type {
  DocumentFormArgs,
  DocumentFormDefinition,
  DocumentFormPage,
  Draft,
  DraftChanges,
  SourceField,
} from './definition';
import { Filling } from './Filling';
import { canBeChanged } from './reviewActions';

/** The form that makes and edits the documents of one kind. */
export function documentForm<Head extends object, Line extends object>(
  definition: DocumentFormDefinition<Head, Line>,
): DocumentFormPage {
  /** Each open form has its own `filling`. It is set when the form opens. */
  type Values = Draft<Head, Line> & { filling?: Filling<Head, Line> };
  type Args = DocumentFormArgs & { loaded?: DraftChanges<Head, Line> };

  const { name, routes, files, stored, done } = definition;
  const { key, complete, completesInAnyOrder, renew, sent, title = '产品信息', ...lines } = definition.lines;
  const { add, scan } = lines;
  const isSource = (field: { kind: string }): field is SourceField<Head, Line> => field.kind === 'source';
  const fields: readonly { kind: string }[] = definition.fields;
  const firstSource = fields.find(isSource);
  const emptyDraft = (): Draft<Head, Line> => ({ ...definition.start(), isNew: true, lines: [], files: [] });

  const sourceRow = (source: SourceField<Head, Line>) => ({
    kind: 'picked',
    label: source.label,
    key: source.key,
    must: source.must,
    hint: source.hint ?? source.must,
    isFor: ({ isNew }: Values) => isNew,
    async pick(draft: Values) {
      const chosen = await source.pick(draft);
      const { filling } = draft;
      // Going back ends the waiting, and the loading with it.
      if (chosen && filling) await busyHere(filling.take(source, chosen)).finally(filling.stopTaking);
    },
  });

  const filesRow = {
    kind: 'own',
    label: '附件',
    key: 'files',
    draw: ({ value, onChange }: OwnRow<readonly Attachment[], Values>) => (
      <BusinessAttachmentSection
        value={value}
        onChange={onChange}
        blobFileType={files.type}
        blobConfig={files.store}
      />
    ),
  };

  const emptyText = ({ proposeLines }: Values) => (proposeLines ? '正在自动填充...' : '请添加产品');

  // The compiler has checked the rows where the kind is written. Here it can't know which keys a head has.
  const sections = [
    { title: '基本信息', fields: fields.map(field => (isSource(field) ? sourceRow(field) : field)) },
    {
      emptyText,
      ...lines,
      add: add && ((draft: Values) => draft.filling?.adding(() => add(draft))),
      scan: scan && ((draft: Values) => draft.filling?.adding(() => scan(draft))),
      title,
      lines: 'lines',
    },
    { title: '附件', fields: [filesRow] },
  ] as unknown as FormSection<Values, Args>[];

  return formPage<Values, Args, 'refresh'>({
    title: ({ id }) => `${id ? '编辑' : '新增'}${name}`,
    async load({ id, sourceId }, signal) {
      if (id) {
        const loaded = await stored?.(id, signal);
        if (!canBeChanged(Object(loaded))) throw refusal('单据已提交审核，不能修改');
        return { loaded };
      }
      if (!sourceId) return {};
      const how = { draft: emptyDraft(), isOpening: true, signal };
      return { loaded: await firstSource?.take({ id: sourceId }, how) };
    },
    start: ({ id, loaded }) => ({ ...emptyDraft(), ...loaded, isNew: !id }),
    defaults: definition.defaults?.map(
      ask => (draft, _args, signal) => ask(draft, signal) as Promise<Partial<Values>>,
    ),
    opened(form, _args, closed) {
      const filling = new Filling<Head, Line>({ complete, completesInAnyOrder, renew }, form, closed);
      form.fill({ filling } as Partial<Values>);
      filling.start();
    },
    number: { ...definition.number, isNew: ({ id }) => !id },
    sections,
    checks: definition.checks,
    // Some kinds may be saved without lines. Ask first, because the user may expect lines that did not load.
    ask: async (_args, { lines }) =>
      lines.length || (await confirm('还没有添加产品，仍要提交吗？', sendAnywayButtons))
        ? 'close'
        : undefined,
    sends: definition.sends,
    submitLabel: definition.submitLabel,
    sendingLabel: definition.sendingLabel,
    waitingLabel: ({ filling }) => filling?.progress,
    uploadingNotice: definition.uploadingNotice,
    noticeKind: definition.noticeKind,
    done: ({ id }) => done ?? (id ? '修改成功' : '提交成功'),

    async send({ values, body }, { id, loaded = {} }) {
      const route = id ? routes.update : routes.create;
      if (!route) throw new Error(`${name} has no route to be saved`);
      if (id) await definition.beforeUpdate?.(values, loaded).finally(holdSession());
      await callRoute(route, { id, json: documentBody(definition, body, values) });
      return 'refresh';
    },
  });
}

/** What is sent: the head as the rows have filled it in, and the lines and files under the server's keys. */
function documentBody<Head extends object, Line extends object>(
  { lines, files, body }: DocumentFormDefinition<Head, Line>,
  { lines: _lines, files: _files, ...head }: FormBody,
  draft: Draft<Head, Line>,
) {
  const whole = {
    ...head,
    [lines.key]: draft.lines.map((line, index) => lines.sent?.(line, index + 1) ?? line),
    [files.key]: draft.files,
  };
  return body?.(whole, draft) ?? whole;
}
