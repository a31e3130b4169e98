import { tellNotSent } from '#/kit/actions/sendChange';
import type { FormField } from '#/kit/form/fields';
import { formPage } from '#/kit/form/formPage';
import { useLoad } from '#/kit/load/useLoad';
import { VoiceIcon } from '#/modules/machines/icons';
import { ModianVoiceFilePage, type TerminalArgs, type VoiceConfigArgs } from '#/modules/machines/pages';
import {
  deleteVoiceSegment,
  loadVoiceFiles,
  loadVoiceSegments,
  saveVoiceSegments,
} from '#/modules/machines/requests';
import { looseDigits } from '#/modules/machines/rules/looseValues';
import { hourAndMinute } from '#/modules/machines/rules/passage';
import {
  segmentsWithout,
  segmentTime,
  type VoiceFile,
  type VoiceSegment,
  voiceFileOf,
} from '#/modules/machines/rules/voices';
import { type Page, push } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import { SettingsIcon } from '#/ui/icons';
import { Tag } from '#/ui/labels/Tag';
import { pickHourMinute } from '#/ui/overlays/overlays';
import { Screen } from '#/ui/page/Screen';
import { VoiceList } from './VoiceList';

export const ModianVoiceSettingsPage: Page<TerminalArgs> = ({ id }) => {
  const found = useLoad(async signal => {
    const [files, segments] = await Promise.all([loadVoiceFiles(signal), loadVoiceSegments(id, signal)]);
    return segments.map(segment => ({ segment, content: voiceFileOf(segment, files)?.content }));
  });

  async function openFiles() {
    await push(ModianVoiceFilePage, {});
    await found.reread(); // the text of a file may have changed
  }

  return (
    <Screen
      title="语音设置"
      action={
        <IconButton label="语音文件" className="-mr-12 text-soft" onClick={openFiles}>
          <SettingsIcon className="size-22" />
        </IconButton>
      }
    >
      <VoiceList
        of={found}
        name="语音配置"
        savesAll
        edit={row => push(ModianVoiceConfigEditPage, { id, edited: row?.segment })}
        remove={({ segment }) => deleteVoiceSegment(looseDigits(segment.ttsId) ?? '0')}
      >
        {({ segment, content }) => (
          <>
            <VoiceIcon className="size-20 shrink-0 text-brand" />
            <span className="min-w-0 flex-1 truncate">{content || '--'}</span>
            <Tag>{segmentTime(segment.startTime) || '--'}</Tag>
            <Tag>{segmentTime(segment.endTime) || '--'}</Tag>
          </>
        )}
      </VoiceList>
    </Screen>
  );
};

const timeField = (key: 'startTime' | 'endTime', label: string): FormField<VoiceSegment> => ({
  kind: 'picked',
  label,
  key,
  must: `请选择${label}`,
  async pick(values) {
    const time = await pickHourMinute(`选择${label}`, hourAndMinute(values[key]));
    return time ? { [key]: time } : undefined;
  },
});

/** 新增语音配置, 编辑语音配置 */
const ModianVoiceConfigEditPage = formPage<VoiceSegment, VoiceConfigArgs & { files?: VoiceFile[] }, true>({
  title: ({ edited }) => (edited ? '编辑语音配置' : '新增语音配置'),
  load: async (_, signal) => ({ files: await loadVoiceFiles(signal) }),
  start: ({ edited, files = [] }) => ({
    // The file of a configuration may have been deleted.
    ttsId: (edited && voiceFileOf(edited, files)?.voiceId) ?? '',
    startTime: segmentTime(edited?.startTime ?? ''),
    endTime: segmentTime(edited?.endTime ?? ''),
  }),
  fields: (_, { files = [] }) => [
    {
      kind: 'choice',
      label: '语音文件',
      key: 'ttsId',
      ask: '选择语音文件',
      must: '请选择语音文件',
      options: files.map(({ voiceId, content }) => ({ value: voiceId, label: content || '--' })),
    },
    timeField('startTime', '开始时间'),
    timeField('endTime', '结束时间'),
  ],
  checks: [({ startTime, endTime }) => startTime >= endTime && '结束时间需晚于开始时间'],
  submitLabel: '保存',
  done: '保存成功',
  isRepeatable: true,
  async send({ values }, { id, edited }) {
    // Saving replaces the whole list, which may be another one by now. After a lost answer it may hold the new one.
    const others = segmentsWithout(await loadVoiceSegments(id).catch(tellNotSent), values);
    await saveVoiceSegments(id, [...(edited ? segmentsWithout(others, edited) : others), values]);
    return true;
  },
});
