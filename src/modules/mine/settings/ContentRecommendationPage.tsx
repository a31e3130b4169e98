import { type ReactNode, useState } from 'react';
import { SPUtils } from '#/core/session/SPUtils';
import { afterTopicDrop, afterTopicTap, firstTopics, type Topics } from '#/modules/mine/rules/topics';
import { pauseTaps } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { useDrag } from '#/ui/gestures/useDrag';
import { ClearIcon, PlusIcon } from '#/ui/icons';
import { Card } from '#/ui/page/Card';
import { Screen } from '#/ui/page/Screen';

/** The topics are kept on this phone only. */
export default function ContentRecommendationPage() {
  const [topics, setTopics] = useState(storedTopics);
  const [isEditing, setIsEditing] = useState(false);

  function change(next: Topics) {
    pauseTaps(); // the next topic moves under the finger
    SPUtils.setIsModify();
    store(next);
    setTopics(next);
  }

  const grid = (list: readonly string[], icon: ReactNode) => (
    <div className="mt-14 grid grid-cols-4 gap-x-8 gap-y-12">
      {list.map(topic => (
        <Topic
          key={topic}
          topic={topic}
          icon={icon}
          onTap={() => change(afterTopicTap(topics, topic, isEditing))}
          onDrop={target => change(afterTopicDrop(topics, topic, target))}
        />
      ))}
    </div>
  );

  return (
    <Screen title="内容推荐管理">
      <div className="flex-1 overflow-x-hidden overflow-y-auto pt-10">
        <Card>
          <div className="flex items-center justify-between">
            <h2 className="text-15 font-medium">感兴趣的内容标签</h2>
            <Button small quiet onClick={() => setIsEditing(!isEditing)}>
              {isEditing ? '完成' : '编辑'}
            </Button>
          </div>
          {grid(topics.liked, isEditing && <ClearIcon className="-mx-3 size-18 shrink-0 text-faint" />)}
        </Card>
        <Card>
          <h2 className="text-15 font-medium">不感兴趣的内容标签</h2>
          {grid(topics.others, <PlusIcon className="size-12 shrink-0 text-faint" />)}
        </Card>
      </div>
    </Screen>
  );
}

function storedTopics(): Topics {
  if (!SPUtils.getIsModify()) store(firstTopics);
  return { liked: SPUtils.getMList() ?? [], others: SPUtils.getRecList() ?? [] };
}

function store({ liked, others }: Topics) {
  SPUtils.setMList(liked);
  SPUtils.setRecList(others);
}

interface TopicProps {
  topic: string;
  icon: ReactNode;
  onTap(): void;
  /** It was dragged onto another topic. */
  onDrop(target: string): void;
}

function Topic({ topic, icon, onTap, onDrop }: TopicProps) {
  const { isDragged, props } = useDrag({ name: topic, onTap, onDrop });
  return (
    <button
      {...props}
      className={`roomy flex h-32 items-center justify-center whitespace-nowrap rounded-full border bg-white text-12 ${isDragged ? 'z-1 text-brand shadow-bar' : 'border-off'}`}
    >
      {icon}
      {topic}
    </button>
  );
}
