import { useEffect, useState } from 'react';
import { notice, showBanner, toast } from '#/core/notices';
import { useStore } from '#/core/Store';
import { homeTab } from '#/core/session/homeTab';
import { XEvent } from '#/core/XEvent';
import { sendChange } from '#/kit/actions/sendChange';
import { IndustryHandler } from '#/kit/choices/IndustryHandler';
import { industryName } from '#/kit/choices/industries';
import { useLoadEarly } from '#/kit/choices/lookUp';
import { useHasUploads, useUploads } from '#/kit/files/useUploads';
import { FieldRows } from '#/kit/form/FieldRows';
import { Form } from '#/kit/form/Form';
import { missingIn } from '#/kit/form/fields';
import { useLeaveQuestion } from '#/kit/form/useLeaveQuestion';
import { useClosing } from '#/kit/load/useClosing';
import { useLoad } from '#/kit/load/useLoad';
import { enterFirstOrganization } from '#/modules/auth';
import type { OrganizationWizardArgs } from '#/modules/organisations/pages';
import { updateOrganisation } from '#/modules/organisations/requests';
import {
  organisationBody,
  startDraft,
  type WizardStep,
  wizardPath,
} from '#/modules/organisations/rules/draft';
import { type Page, pauseTaps, usePage } from '#/stack';
import { TwoButtonBar } from '#/ui/form/TwoButtonBar';
import { Screen } from '#/ui/page/Screen';
import { loadWizardChoices, stepFields } from './fields';
import { foundOrganisation } from './foundOrganisation';
import { StepBar } from './StepBar';

interface ModeTexts {
  title: string;
  steps: Partial<Record<WizardStep, string>>;
  submit: string;
  done: string;
}

const foundingTexts: ModeTexts = {
  title: '创建组织',
  steps: { basics: '基础信息', licence: '营业执照', contact: '联系人' },
  submit: '保存',
  done: '创建成功',
};
const modes: Record<OrganizationWizardArgs['mode'], ModeTexts> = {
  1: foundingTexts,
  2: foundingTexts,
  3: {
    title: '组织认证',
    steps: { basics: '确认基础信息', licence: '上传营业执照' },
    submit: '提交认证',
    done: '认证成功',
  },
  4: {
    title: '编辑组织',
    steps: { basics: '基础信息', contact: '联系人' },
    submit: '保存',
    done: '编辑成功',
  },
};

const WORKBENCH_TAB = 1;

function enterFounded() {
  homeTab.set({ tabIndex: WORKBENCH_TAB });
  return enterFirstOrganization();
}

/** Founds, certifies or edits an organisation. All steps fill in one draft, which the last step sends. */
const ManagementCreateOrganizationPage: Page<OrganizationWizardArgs> = args => {
  const { mode } = args;
  const texts = modes[mode];
  const { back, close, willAnswer } = usePage();
  const [form] = useState(() => new Form(startDraft(args)));
  const { values: draft, isChanged } = useStore(form);
  const uploads = useUploads();
  const hasUploads = useHasUploads(uploads);
  const [isSending, setSending] = useState(false);
  const closing = useClosing();
  const closeQuestion = useLeaveQuestion(isChanged || hasUploads, { isSending });

  const [step, setStep] = useState<WizardStep>('basics');
  const path = wizardPath(mode, draft);
  const previous = path[path.indexOf(step) - 1];
  const next = path[path.indexOf(step) + 1];
  const allSteps = Object.keys(texts.steps) as WizardStep[];

  useLoadEarly(loadWizardChoices);
  const industries = useLoad(IndustryHandler.getIndustry, { quiet: mode < 3 }).value;
  useEffect(() => {
    const { firstLevel, secondLevel } = form.values;
    if (industries) form.suggest({ industryName: industryName(industries, firstLevel, secondLevel) });
  }, [form, industries]);

  /** A step is not left while its picture is on the way, so a failed upload is always in sight. */
  function show(other: WizardStep) {
    if (uploads.problem) return toast(uploads.problem);
    pauseTaps(); // a double tap must not hit the button of the next step
    setStep(other);
  }

  async function finishStep() {
    const problem = uploads.problem ?? missingIn(stepFields(step, args), draft);
    if (problem) return toast(problem);
    if (next) return show(next);

    const body = organisationBody(draft, args);
    setSending(true);
    const sending = args.detail ? updateOrganisation(args.id, body) : foundOrganisation(body);
    const change = sendChange(sending).finally(() => setSending(false));
    // If the user leaves now, the page beneath waits: its record is old until the change is made.
    if (args.detail) willAnswer(change.then(() => {}).catch(() => {}));
    const outcome = await change;
    closeQuestion();
    const hasLeft = closing.aborted;
    if (mode === 1 && !hasLeft) await enterFounded();
    else {
      if (args.detail) XEvent.post('update_organization');
      XEvent.post('add_my_organization');
    }
    close();
    // Entering the organisation closes all pages, and the user may have begun something else.
    if (mode === 1 && hasLeft)
      return showBanner({
        title: '组织已创建',
        text: draft.organizationName,
        action: '进入组织',
        follow: enterFounded,
      });
    // What the user changed after the lost answer is not saved.
    notice.success(outcome === 'exists' ? '该组织已创建，请核对组织信息' : texts.done);
  }

  return (
    <Screen title={texts.title}>
      <StepBar
        steps={allSteps.map(one => ({ title: texts.steps[one]!, isSkipped: !path.includes(one) }))}
        current={allSteps.indexOf(step)}
      />
      {/* The other steps are only hidden, so they keep their pictures. */}
      {allSteps.map(one => (
        <div key={one} hidden={one !== step} className="flex-1 overflow-y-auto pt-10 pb-20">
          <FieldRows of={draft} fields={stepFields(one, args)} change={form.change} />
        </div>
      ))}
      <TwoButtonBar
        left={previous ? '上一步' : '取消'}
        onLeft={previous ? () => show(previous) : back}
        right={next ? '下一步' : texts.submit}
        onRight={finishStep}
      />
    </Screen>
  );
};
export default ManagementCreateOrganizationPage;
