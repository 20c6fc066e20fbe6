/*
 * Turns the server's system messages into lines of markup for the marquee, which calls
 * `nextBroadcast` once for each hero or card on the same message and passes over an empty answer.
 */
import { escapeMarkup } from '#engine';
import { gameconf, type gamedef } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord, words_ch } from '#src/shell/words.ts';

const { ChatMsgRecruitHero, ChatMsgRecruitBuildCard, ChatMsgRankUserOnline, ChatMsgStopServer } = gameconf.ChatMsgType;
const MINUTES_TO_SHUTDOWN = 10;

/**
 * This rests on the order of the enum's numbers: a type between the two counts too, and one
 * without a case below yields an empty string.
 */
export const isOfSystem = (type: gameconf.ChatMsgType) => type >= ChatMsgRecruitHero && type <= ChatMsgStopServer;

/** What the server tells, as markup. It takes the hero or card that it names out of the message: the next is then first. */
export function nextBroadcast({ msg_type, sender, param }: gamedef.ChatMessage): string {
  // The nickname is a player's own text, and unescaped its tags would take effect in the markup.
  const nickname = escapeMarkup(sender?.nickname ?? '');
  const luck = (words: string, name: string | undefined) => (name ? StringUtils.Format(words, nickname, name) : '');
  switch (msg_type) {
    case ChatMsgRecruitHero:
      // An entry with an unknown id is taken out as well, so that it yields an empty string once
      // and doesn't hold up those behind it.
      return luck(words_ch.marqueeHeroInfo, HeroDataMgr.getHeroCard(param?.heroes.shift()?.id ?? 0)?.Name);
    case ChatMsgRecruitBuildCard:
      return luck(words_ch.marqueeBuildInfo, CardDataMgr.GetBuildCardData(param?.build_cards.shift()?.id ?? 0)?.Name);
    case ChatMsgRankUserOnline: {
      const ranking = findWord(`rankType_${param?.ranking_list_type}`) ?? '';
      return StringUtils.Format(
        words_ch.marqueeRankInfo,
        ranking,
        StringUtils.digitNumToChinese(param?.rank ?? 0),
        nickname,
      );
    }
    case ChatMsgStopServer:
      return StringUtils.Format(words_ch.marqueeSystemInfo, MINUTES_TO_SHUTDOWN);
    default:
      return '';
  }
}
