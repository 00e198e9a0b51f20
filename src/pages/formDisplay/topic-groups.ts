import type { FormEntry, FormTopic } from '../../records/form';
import { topicsOf } from '../../services/forms/fields';

/** A topic with its repeats. */
export interface TopicGroup {
  /** The form's title, where another form begins. */
  heading?: string;
  topics: { topic: FormTopic; entry: FormEntry }[];
}

/** The topics of all forms, each with its repeats where the first of them stands. */
export function topicGroups(form: FormEntry[]): TopicGroup[] {
  const groups = new Map<string, TopicGroup>();
  for (const entry of form) {
    for (const topic of topicsOf(entry)) {
      const key = `${topic.topic}#${entry.label ?? ''}`;
      const group = groups.get(key);
      if (group) group.topics.push({ topic, entry });
      else groups.set(key, { heading: entry.label, topics: [{ topic, entry }] });
    }
  }
  const inOrder = [...groups.values()];
  return inOrder.map(({ heading, topics }, place) => ({
    heading: heading === inOrder[place - 1]?.heading ? undefined : heading,
    topics,
  }));
}
