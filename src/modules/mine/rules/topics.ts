export interface Topics {
  liked: readonly string[];
  others: readonly string[];
}

export const firstTopics: Topics = {
  liked: ['企业管理', '行业咨询', '职场经验', '自我提升', '教育考试'],
  others: [],
};

/** A tapped topic goes to the end of the other list. A liked one does so only while the user is editing. */
export function afterTopicTap({ liked, others }: Topics, topic: string, isEditing: boolean): Topics {
  if (others.includes(topic)) return { liked: [...liked, topic], others: without(others, topic) };
  return isEditing ? { liked: without(liked, topic), others: [...others, topic] } : { liked, others };
}

/** A liked topic that is dropped on another liked one takes its place. Any other drop changes nothing. */
export function afterTopicDrop({ liked, others }: Topics, topic: string, target: string): Topics {
  if (!liked.includes(topic) || !liked.includes(target)) return { liked, others };
  const rest = without(liked, topic);
  rest.splice(liked.indexOf(target), 0, topic);
  return { liked: rest, others };
}

const without = (topics: readonly string[], topic: string) => topics.filter(other => other !== topic);
