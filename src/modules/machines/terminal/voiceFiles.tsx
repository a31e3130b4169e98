import { useEffect, useState } from 'react';
import { notice } from '#/core/notices';
import { formPage } from '#/kit/form/formPage';
import { useLoad } from '#/kit/load/useLoad';
import { VoiceIcon } from '#/modules/machines/icons';
import { deleteVoiceFile, loadVoiceFiles, saveVoiceFile } from '#/modules/machines/requests';
import { MAX_VOICE_TEXT_LENGTH, type VoiceFile } from '#/modules/machines/rules/voices';
import { speech } from '#/phone/speech';
import { type Page, push } from '#/stack';
import { FileIcon } from '#/ui/icons';
import { atMost } from '#/ui/inputs/typing';
import { Screen } from '#/ui/page/Screen';
import { VoiceList } from './VoiceList';
import './voiceFiles.css';

export const ModianVoiceFilePage: Page = () => {
  const found = useLoad(loadVoiceFiles);
  const { spoken, toggle } = useReadingAloud();
  return (
    <Screen title="语音文件">
      <VoiceList
        of={found}
        name="语音文件"
        edit={file => push(ModianVoiceFileCreatePage, { file })}
        remove={({ voiceId }) => deleteVoiceFile(voiceId)}
        onTap={toggle}
      >
        {file => (
          <>
            <FileIcon className="size-20 shrink-0 text-faint" />
            <span className="min-w-0 flex-1 truncate">{file.content || '--'}</span>
            <VoiceIcon className={`size-20 shrink-0 text-brand ${file === spoken ? 'speaking' : ''}`} />
          </>
        )}
      </VoiceList>
    </Screen>
  );
};

/** One file is read at a time. The reading ends with the page. */
function useReadingAloud() {
  const [spoken, setSpoken] = useState<VoiceFile>();

  useEffect(() => {
    if (!spoken || !speech) return;
    let isOver = false;
    const end = () => isOver || setSpoken(undefined);
    speech.speak(spoken.content, { language: 'zh-CN', pitch: 1, rate: 0.45 }).then(end, end);
    return () => {
      isOver = true;
      speech?.stop();
    };
  }, [spoken]);

  function toggle(file: VoiceFile) {
    if (['', '--'].includes(file.content.trim())) notice.info('暂无可播放文本');
    else if (!speech) notice.info('当前浏览器无法试听语音');
    else setSpoken(file === spoken ? undefined : file);
  }

  return { spoken, toggle };
}

/** 新增语音文件, 编辑语音文件 */
const ModianVoiceFileCreatePage = formPage<{ content: string }, { file?: VoiceFile }, true>({
  title: ({ file }) => (file ? '编辑语音文件' : '新增语音文件'),
  start: ({ file }) => ({ content: file?.content ?? '' }),
  fields: [
    {
      kind: 'text',
      label: '语音文案',
      key: 'content',
      hint: '请输入不超过10字的语音文案',
      must: '请输入语音文案',
      clean: atMost(MAX_VOICE_TEXT_LENGTH),
    },
  ],
  submitLabel: '保存',
  done: '保存成功',
  isRepeatable: ({ file }) => !!file,
  async send({ values }, { file }) {
    await saveVoiceFile(file?.voiceId, values.content.trim());
    return true;
  },
});
